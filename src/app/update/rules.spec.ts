import { expectedHashes, staysInside, withOwnBase } from './hot-files';
import { codeAddress } from './server-version';
import { checkIfHcpUpdateByVersion, checkIfUpdateAppByVersion, versionOfAddress } from './versions';

describe('update rules', () => {
  it.each([
    ['1.2.5', '1.2.3', 'hot'],
    ['1.2.1', '1.2.3', 'hot'],
    ['1.02.5', '1.2.3', 'hot'],
    ['1.2.03', '1.2.3', ''],
    ['1.2.3.4', '1.2.9.4', ''],
    ['1.2', '1.2.3', ''],
    ['1.3', '1.2', 'package'],
    ['1.10.0', '1.9.0', 'package'],
    ['2.0.0', '1.10.0', 'package'],
    ['2', '1.2.3', 'package'],
    ['1.10.0', '2.0.0', ''],
    ['', '1.2.3', ''],
    ['1.3.0', '', ''],
    ['1.2./../5', '1.2.3', ''],
    ['2.0.0-beta', '1.2.3', ''],
  ])('classifies %s over %s as "%s"', (server, local, kind) => {
    const found = [checkIfHcpUpdateByVersion(server, local), checkIfUpdateAppByVersion(server, local)];
    expect(found).toEqual([kind === 'hot', kind === 'package']);
  });

  it.each([
    ['app://localhost/files/update/www_1_2_3_4/www/index.html#/tabs', '1.2.3.4'],
    ['https://localhost/#/open-url?url=/update/www_1_2_5/', ''],
  ])('reads from %s the version "%s"', (address, version) => expect(versionOfAddress(address)).toBe(version));

  it.each([
    ['www/a..b/c.js', true],
    ['www/100% 图.png', true],
    ['www/../../a', false],
    ['%2e%2E/a', false],
    ['www/..%2f..%2fa', false],
    ['.\t./a', false],
    ['file:../a', false],
    ['/www/a', false],
    ['C:/a', false],
    ['www\\a', false],
  ])('accepts the entry %s: %s', (name, isInside) => expect(staysInside(name)).toBe(isInside));

  it.each([
    ['<base href="/"><base href="/">', '<base href="/v/www/"><base href="/">'],
    ['<base target="_top" href="/" />', '<base target="_top" href="/v/www/" />'],
    ['<base href="/a/"><a href="/">', '<base href="/a/"><a href="/">'],
  ])('rewrites %s as %s', (html, expected) => expect(withOwnBase(html, 'app://host/v/www/index.html')).toBe(expected));

  it.each([
    [['a', 'filesHash.json', 'b.zip'], '[{"file":"a","hash":"1"}]', [{ file: 'a', hash: '1' }]],
    [['a', 'b'], '[{"file":"a"},{"file":"a"}]', undefined],
    [['a'], '[{"file":"a"},{"file":"b"}]', undefined],
    [['a'], '', undefined],
  ])('compares the files %j with the list %s', (files, list, expected) =>
    expect(expectedHashes(files, list)).toEqual(expected),
  );

  it.each([
    ['HTTP://a/b', 'https://api', 'https://a/b'],
    ['http://a/b', 'http://api', 'http://a/b'],
    ['file:///a', 'http://api', ''],
  ])('with the address %s and the API %s, downloads from "%s"', (address, api, expected) =>
    expect(codeAddress(address, api)).toBe(expected),
  );
});
