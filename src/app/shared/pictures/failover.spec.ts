import { FailoverTable, nextAddress, getSrc } from './failover';

const DefaultUrl = 'http://d.test/none.png';
const tableOf = (...hosts: string[]): FailoverTable => ({
  DefaultUrl,
  Nodes: [{ Url: 'other.test', GroupName: 'other' }, ...hosts.map((Url) => ({ Url, GroupName: 'hotel' }))],
});

function walk(table: FailoverTable, address: string): string[] {
  const movedTo = new Set<string>();
  const visited: string[] = [];
  for (let next = nextAddress(table, address, movedTo); next; next = nextAddress(table, next, movedTo)) {
    if (visited.push(getSrc(next)) > 10) break;
  }
  return visited;
}

describe('nextAddress', () => {
  it('tries the other hosts of a group, and skips failed hosts for later pictures', () => {
    const table = tableOf('a.test', 'b.test', 'c.test');
    expect(walk(table, 'http://a.test/1.png')).toEqual(['http://b.test/1.png', 'http://c.test/1.png', DefaultUrl]);
    expect(walk(table, 'http://a.test/2.png')).toEqual([DefaultUrl]);
  });

  it.each<[string, FailoverTable, string, string[]]>([
    ['an unlisted host', tableOf('a.test'), 'http://x.test/1.png', [DefaultUrl]],
    ['the default picture itself', tableOf('a.test'), 'http://d.test/NONE.png?v=1', []],
    ['a table without a default picture', { Nodes: [{ Url: 'a.test' }] }, 'http://a.test/1.png', []],
    [
      'hosts with similar names',
      tableOf('a.test', 'ba.test'),
      'http://a.test/1.png',
      ['http://ba.test/1.png', DefaultUrl],
    ],
  ])('stops after the last host for %s', (_, table, address, visited) => {
    expect(walk(table, address)).toEqual(visited);
  });

  it("replaces the picture's own query with a timestamp", () => {
    expect(nextAddress(tableOf('a.test', 'b.test'), 'http://a.test/1.png?w=80')).toMatch(/b\.test\/1\.png\?v=[^&]+$/);
  });
});
