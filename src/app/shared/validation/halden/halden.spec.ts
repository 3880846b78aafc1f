import { Halden, halden } from './halden';
import { CheckedValue, RuleEntry, ValidateRule, passesRule } from './rules';

const boxOf = (innerHTML: string) => Object.assign(document.createElement('div'), { innerHTML });
const inputsOf = (box: HTMLElement) => Array.from(box.querySelectorAll('input'));

describe('ClassBase', () => {
  it.each<[string, string, object, object]>([
    ['spaces', '<input name="a" value=" x ">', { a: ' x ' }, { a: 'x' }],
    [
      'joined controls',
      '<input name="a" ismul="true" value="1 "><input name="a" ismul="true" value="2" disabled><input name="a" ismul="true" value="3">',
      { a: '1,3' },
      { a: '1,2,3' },
    ],
    [
      'check boxes',
      '<input type="checkbox" name="a" value="1" checked><input type="checkbox" name="a" value="2" uncheckvalue="0"><input type="checkbox" name="b">',
      { a: '1,0', b: 'false' },
      { a: '1,0', b: 'false' },
    ],
    ['no choice', '<input type="radio" name="a"><input type="checkbox" name="b" value="1">', { b: '' }, { b: '' }],
    [
      'several choices',
      '<select name="a" multiple><option selected>1<option selected>2</select>',
      { a: ['1', '2'] },
      { a: '1,2' },
    ],
  ])('reads %s', (_, html, record, form) => {
    const entries: [string, unknown][] = [];
    halden.GetForm(boxOf(html)).forEach((value, name) => entries.push([name, value]));
    expect(halden.GetDto(boxOf(html))).toEqual(record);
    expect(entries).toEqual(Object.entries(form));
  });

  it.each<[string, unknown, string]>([
    ['<input name="a" ShowValue="none">', 0, 'none'],
    ['<input name="a" ismul="true" value="9">'.repeat(3), '1,3', '1,3,9'],
    ['<input type="radio" name="a" value="1"><input type="radio" name="a" value="2">', 2, '2'],
    ['<input type="checkbox" name="a" value="1" checked><input type="checkbox" name="a" value="2">', '2', '2'],
    ['<input type="checkbox" name="a">', true, 'true'],
    ['<input type="file" name="a">', 'x', ''],
  ])('writes into %s', (html, a, read) => {
    const box = boxOf(html);
    halden.SetDto(box, { a });
    expect(halden.GetDto(box)).toEqual({ a: read });
  });

  it('serializes to a JavaScript literal instead of JSON', () => {
    const text = halden.Serialize({ a: 'x', b: [1, 'y'], c: null, d: new Date(5) });
    expect(text).toBe('{a:"x",b:[1,"y"],c:null,d:new Date(5)}');
    expect(halden.Deserialize(text)).toEqual([]);
  });
});

describe('passesRule', () => {
  const range = { Pattern: '1-100', IsRange: true };

  it.each<[CheckedValue, ValidateRule, boolean]>([
    ['a50b', range, true],
    ['10.5', range, false],
    ['none', range, false],
    [500, { Pattern: '1', IsRange: true }, true],
    [[], { Pattern: '0-2048', IsRange: true }, true],
    [['a.PNG', 'b.png'], { Pattern: 'png$', Options: 'gi' }, true],
    [['a.png', 'b.pdf'], { Pattern: 'png$' }, false],
    ['any', { Pattern: '(' }, true],
  ])('checks %j with the rule %j: %s', (value, rule, isPassed) => {
    expect(passesRule(value, rule)).toBe(isPassed);
  });
});

describe('Validator', () => {
  const entries: RuleEntry[] = [
    { Name: 'filled', Message: '<b>必填</b>', Rules: [{ Pattern: '.' }] },
    { Name: 'digits', Message: '不用', Rules: [{ Pattern: '^\\d+$', Message: '只能是数字' }] },
  ];

  function bind(html: string) {
    const box = boxOf(html);
    const validator = new Halden.Validator();
    validator.InitializeControl(entries, box);
    return { box, validator };
  }

  it.each([
    ['', 'validctrlerror', '<b>必填</b>'],
    ['x', 'validctrlerror', '只能是数字'],
    ['12', 'validctrlsucess', ''],
  ])('validates "%s" on blur, in the order of the rules', (value, mark, message) => {
    const { box } = bind(`<input validatename="digits,filled" value="${value}">`);
    const [input] = inputsOf(box);
    input?.dispatchEvent(new Event('blur'));
    expect([input?.className, box.textContent?.trim()]).toEqual([mark, message]);
  });

  it('marks all invalid controls at once, and treats a placeholder as empty', () => {
    const { box, validator } = bind(`
      <p><input validatename="filled" ShowValue="姓名" value="姓名"></p>
      <p><span validatename="filled"><input type="checkbox" value="1"></span></p>
      <p><span validatename="digits"><label RealValue="7"><input type="checkbox" checked></label></span></p>`);
    expect(validator.ValidateSubmit()).toBe(false);
    expect(box.querySelectorAll('.validctrlerror')).toHaveLength(2);
  });
});

describe('ImageRecover', () => {
  it('loads a failed image from the next host, and marks only the first host as failed', async () => {
    const box = boxOf('<img src="/down/loading.gif">');
    const table = { Nodes: [{ Url: '/down/' }, { Url: '/assets/', IsNormal: true }] };
    new Halden.ImageRecover(table).Initialize(box);
    await expect.poll(() => box.querySelector('img')?.naturalWidth).toBeGreaterThan(0);
    expect(table.Nodes.map((node) => node.IsNormal)).toEqual([false, true]);
  });
});
