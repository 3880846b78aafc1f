import { fakeDialogs, fakeShell, logInAs } from '@testing/fakes';
import { chooseFile, fakeLibrary, libraryAddress, photoAddress, tapButton, tapInCropDialog } from '@testing/pictures';
import { render } from '@testing/render';
import { ImgControlComponent } from '../img-control.component';
import { ImagesManagerComponent } from './images-manager.component';
import { outputSize } from './img-picker.component';
import { CropperOptions, PickedImage } from './picker.models';

const all = (selector: string) => Array.from(document.querySelectorAll<HTMLElement>(selector));
const entry = (imageUrl: string): PickedImage => ({ imageUrl, fileName: '', fileValue: '' });

async function offeredSources(): Promise<HTMLElement[]> {
  await tapButton('添加图片');
  await vi.waitUntil(() => all('ion-action-sheet:not(.overlay-hidden) button').length);
  return all('ion-action-sheet button');
}

afterEach(() => Promise.all(Array.from(document.querySelectorAll('ion-action-sheet'), (sheet) => sheet.dismiss())));

describe('ImgControlComponent as a picker', () => {
  it.each([
    [false, true, ['从图库中选择', '手机上选择']],
    [false, false, ['手机上选择']],
    [true, true, ['从图库中选择', '手机上选择', '拍照']],
  ])('in the shell: %s, with the gallery: %s, offers %j', async (isApp, canSelectFromGallery, texts) => {
    if (isApp) fakeShell();
    render(ImgControlComponent, { chooseScene: true, canSelectFromGallery });
    expect((await offeredSources()).map((button) => button.textContent)).toEqual(texts);
  });

  it('sets no file name for a camera photo, even after a file with a name was cancelled', async () => {
    const convertFileSrc = vi.fn(() => photoAddress);
    fakeShell({ camera: { getPicture: async () => 'file:///photo.jpg' }, webView: { convertFileSrc } });
    const { component, element } = render(ImgControlComponent, { chooseScene: true });
    const input = chooseFile(element);
    await tapInCropDialog('取消');
    await expect.poll(() => all('app-img-picker')).toEqual([]);
    expect([component.file, input?.value]).toEqual([undefined, '']);

    (await offeredSources())[2].click();
    await tapInCropDialog('完成');
    await expect
      .poll(() => component.file)
      .toMatchObject({ fileName: '', fileValue: expect.stringContaining('image/jpeg') });
    expect(convertFileSrc).toHaveBeenCalledWith('file:///photo.jpg');
  });

  it('rejects a file that is not a picture', async () => {
    const { alerts } = fakeDialogs();
    chooseFile(render(ImgControlComponent).element, new File([''], 'a.pdf', { type: 'application/pdf' }));
    await expect.poll(() => alerts).toEqual(['请选择图片文件']);
  });

  it.each<[number, CropperOptions, number]>([
    [1000, {}, 1000],
    [1000, { maxWidth: 0, minHeight: 0 }, 1000],
    [1000, { maxWidth: 800, maxHeight: 200 }, 400],
    [1000, { minHeight: 600 }, 1200],
    [9000, {}, 4096],
  ])('exports a box of width %i and half that height, with the limits %j, at width %i', (width, limits, size) => {
    expect(outputSize({ width, height: width / 2 }, limits)).toBe(size);
  });
});

describe('ImgControlComponent as a viewer', () => {
  it('opens at the active picture, without the upload button', async () => {
    const imageUrls = [entry(photoAddress), { ...entry(photoAddress), isActive: true }];
    const { element } = render(ImgControlComponent, { isViewImage: true, imageUrls });
    await expect.poll(() => element.querySelector('.slide-counter')?.textContent).toBe('2/2');
    expect(element.querySelector('input')).toBeNull();
  });
});

describe('ImagesManagerComponent', () => {
  it('adds pictures from the phone and the gallery, shows them and removes them', async () => {
    logInAs();
    fakeLibrary(25);
    const { component, element } = render(ImagesManagerComponent, { isMulti: true, maxCount: 2 });
    let images: PickedImage[] = [];
    component.imagesChange.subscribe((list) => (images = list));
    chooseFile(element);
    await tapInCropDialog('旋转');
    await tapInCropDialog('完成');
    await expect.poll(() => images[0]?.imageUrl).toMatch(/^data:image\/jpeg/);
    expect(images[0]).toMatchObject({ fileName: 'photo.svg', fileValue: images[0].imageUrl });

    (await offeredSources())[0].click();
    const last = await vi.waitUntil(() => {
      all('app-paged-list-status')[0]?.scrollIntoView();
      return all('app-photo-gallary .picture')[24];
    });
    last.click();
    const address = libraryAddress(24);
    await expect.poll(() => images[1]).toEqual({ fileName: address, imageUrl: address, fileValue: '' });
    await expect.poll(() => element.querySelector('app-img-control')).toBeNull();

    element.querySelectorAll<HTMLElement>('.picture')[1].click();
    await expect.poll(() => all('.slide-counter')[0]?.textContent).toBe('2/2');
    all('.remove')[0].click();
    expect(images).toMatchObject([{ imageUrl: address, isActive: true }]);
    await expect.poll(() => element.querySelector('app-img-control')).not.toBeNull();
  });

  it.each<[Partial<ImagesManagerComponent>, string[]]>([
    [{}, ['b']],
    [{ isMulti: true }, ['a', 'b']],
    [{ isMulti: true, maxCount: 1 }, ['a']],
  ])('with %j, adding b to a gives %j', (inputs, addresses) => {
    const { component } = render<ImagesManagerComponent>(ImagesManagerComponent, { ...inputs, images: [entry('a')] });
    component.onAddFile(entry('b'));
    expect(component.images?.map(({ imageUrl }) => imageUrl)).toEqual(addresses);
  });
});
