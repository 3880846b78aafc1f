import { TestBed } from '@angular/core/testing';
import { firstValueFrom } from 'rxjs';
import { fakeApi, refusal } from '@testing/fake-api';
import { logInAs } from '@testing/fakes';
import { IMAGES, UPLOAD, fakeLibrary } from '@testing/pictures';
import { render } from '@testing/render';
import { GalleryService } from './gallery.service';
import { PhotoGalleryComponent, groupByDate } from './photo-gallery.component';

const service = () => TestBed.inject(GalleryService);
const sizeOfPage = async (index: number) => (await firstValueFrom(service().getGalleryList(index))).length;
const upload = () => service().uploadFile({ name: 'a.jpg', fileValue: 'data:image/jpeg;base64,QUJD' });

beforeEach(() => void logInAs());

describe('GalleryService', () => {
  it('requests each page once by the last ID of the previous page, and stops if that is empty', async () => {
    const api = fakeLibrary(40);
    const sizes = [];
    for (const index of [0, 1, 2, 0, 1, 2]) sizes.push(await sizeOfPage(index));
    expect(sizes).toEqual([20, 20, 0, 20, 20, 0]);
    expect(api.sent(IMAGES)).toEqual([{ LastId: '' }, { LastId: '20' }]);
  });

  it.each([
    ['an upload', upload],
    ['a change of user', () => logInAs('1002')],
  ])('reloads the first page after %s', async (_, change) => {
    const api = fakeLibrary(40);
    await sizeOfPage(0);
    await change();
    await sizeOfPage(0);
    expect(api.sent(IMAGES)).toEqual([{ LastId: '' }, { LastId: '' }]);
  });

  it('uploads the file outside Data, without the data URL prefix', async () => {
    const api = fakeLibrary(0);
    await upload();
    expect(api.calls.find(({ method }) => method === UPLOAD)).toMatchObject({
      data: { FolderId: 0 },
      fields: { FileName: 'a.jpg', FileValue: 'QUJD' },
    });
  });
});

describe('PhotoGalleryComponent', () => {
  it('groups pictures by day, in order of first appearance', () => {
    const times = ['2021-03-10', '2021-03-09 23:00', '2021-03-10T08:00:00', undefined];
    const groups = groupByDate(times.map((InsertTime) => ({ InsertTime })));
    expect(groups.map(({ date, datas }) => `${date}:${datas.length}`)).toEqual([
      '2021年03月10日:2',
      '2021年03月09日:1',
      ':1',
    ]);
  });

  it.each([
    [refusal('图库维护中'), '图库维护中'],
    [null, '无法获取图片'],
  ])('shows an error instead of an empty library, and retries on a tap (%#)', async (answer, message) => {
    fakeApi({ [IMAGES]: () => answer });
    const { element } = render(PhotoGalleryComponent);
    await expect.poll(() => element.textContent).toContain(message);
    expect(element.textContent).not.toContain('暂无数据');
    fakeLibrary(0);
    element.querySelector<HTMLElement>('app-load-failure ion-button')?.click();
    await expect.poll(() => element.textContent).toContain('暂无数据');
  });
});
