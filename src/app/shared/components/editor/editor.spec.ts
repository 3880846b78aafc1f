import Quill from 'quill';
import { fakeApi, refusal } from '@testing/fake-api';
import { fakeDialogs, logInAs } from '@testing/fakes';
import { UPLOAD, chooseFile, fakeLibrary, libraryAddress, tapButton, tapInCropDialog } from '@testing/pictures';
import { render } from '@testing/render';
import { EditorComponent } from './editor.component';
import { cssTextToJSON } from './inline-styles';

/** Renders an editor with two-way binding. `done` returns the reported HTML, shown outside the editor and its styles. */
async function open(content: string) {
  const { fixture, component, element } = render(EditorComponent, { content });
  const area = await vi.waitUntil(() => element.querySelector('.ql-container'));
  const outside = element.appendChild(document.createElement('div'));
  component.contentChange.subscribe((html) => {
    outside.innerHTML = html;
    fixture.componentRef.setInput('content', html);
    fixture.detectChanges();
  });
  const done = () => {
    element.querySelector('ion-button')?.click();
    return outside;
  };
  return { fixture, component, element, done, quill: Quill.find(area) as Quill };
}

const styleOf = (element: Element | null) => element && getComputedStyle(element);

describe('EditorComponent', () => {
  it('emits HTML that looks the same outside the editor', async () => {
    logInAs();
    fakeLibrary(0);
    const { element, quill, done } = await open('<p>标题</p><p><span style="color: red">行程</span></p>');
    quill.setSelection(0);
    element.querySelector<HTMLElement>('.ql-align .ql-picker-item[data-value=center]')?.click();
    quill.setSelection(5);
    await tapButton('项目列表');
    quill.blur();
    chooseFile(element);
    await tapInCropDialog('完成');
    await vi.waitUntil(() => quill.root.querySelector('img'));
    done();
    const outside = done();
    expect([outside.textContent, outside.querySelector('[class]')]).toEqual(['标题行程', null]);
    expect(styleOf(outside.querySelector('p'))?.textAlign).toBe('center');
    expect(styleOf(outside.querySelector('li'))?.listStyleType).toBe('disc');
    expect(styleOf(outside.querySelector('li span'))?.color).toBe('rgb(255, 0, 0)');
    expect(outside.querySelector('li img')?.getAttribute('src')).toBe(libraryAddress('new'));
    expect(quill.history.stack.undo).not.toEqual([]);
  });

  it('shows new content, and reloads its own HTML without loss', async () => {
    const { fixture, quill, done } = await open(
      `<p class="ql-indent-2"><span class="ql-size-large ql-font-serif">大</span><span class="ql-formula" data-value="x^2"></span></p>
      <ol><li>一<ol><li>甲</li></ol></li><li>二</li></ol><pre>if\n  code</pre>`,
    );
    quill.insertText(0, '\u3000\u3000首行  缩进');
    await vi.waitUntil(() => quill.root.querySelector('math'));
    const before = quill.getContents();
    const outside = done();
    expect(Array.from(outside.querySelectorAll('li'), ({ value }) => value)).toEqual([1, 1, 2]);
    for (const content of ['<p>别的</p>', outside.innerHTML]) {
      fixture.componentRef.setInput('content', content);
      fixture.detectChanges();
    }
    expect(quill.getContents().ops).toEqual(before.ops);
  });

  it('removes scripts, and keeps only web addresses', async () => {
    const { alerts } = fakeDialogs();
    const { component, quill, done } = await open(
      `<p onclick="alert(1)"><a href="javascript:alert(1)">甲</a><a href="tel:1">乙</a><a href="\u3000https://a.example/">丙</a>
      <a href="www.b.example/1">丁</a><a href="li.ming@b.example">戊</a>
      <img src="data:image/png;base64,AA" onerror="alert(1)"></p><iframe src="javascript:alert(1)"></iframe>
      <script>alert(1)</script><svg data-formats="ql-video" onload="alert(1)"></svg>
      <p data-formats="ql-video" src="javascript:alert(1)" srcdoc="alert(1)"></p>`,
    );
    quill.insertEmbed(0, 'video', 'javascript:alert(1)');
    component.addImage('file:///a.jpg');
    const { innerHTML } = done();
    expect(innerHTML).not.toMatch(/alert|tel:|<img/);
    expect(quill.root.querySelector('iframe:not([sandbox])')).toBeNull();
    expect(innerHTML.match(/https:[^"]+/g)).toEqual(['https://a.example/', 'https://www.b.example/1']);
    expect(alerts).toEqual(['请选择图片']);
  });

  it('inserts a gallery picture without an upload, undoes that, and shows why an upload failed', async () => {
    logInAs();
    const { alerts } = fakeDialogs();
    fakeApi({ [UPLOAD]: () => refusal('图片过大') });
    const { component, quill } = await open('');
    const address = libraryAddress(1);
    await component.onImageChange({ fileName: address, imageUrl: address, fileValue: '' });
    await component.onImageChange({ fileName: 'a.jpg', imageUrl: '', fileValue: 'data:,QQ' });
    expect([Array.from(quill.root.querySelectorAll('img'), ({ src }) => src), alerts]).toEqual([
      [address],
      ['图片过大'],
    ]);
    await tapButton('撤销');
    expect(quill.root.querySelector('img')).toBeNull();
  });

  it('parses a CSS declaration with a colon in its URL', () => {
    expect(cssTextToJSON('top:0; background:url(https://a/b);rest')).toEqual({
      top: '0',
      background: 'url(https://a/b)',
    });
  });
});
