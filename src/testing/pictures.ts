import { page } from 'vitest/browser';
import { fakeApi } from './fake-api';

export const IMAGES = 'QxnApiUrl-Home-Images';
export const UPLOAD = 'QxnApiUrl-Home-UploadImage';

const PHOTO =
  '<svg xmlns="http://www.w3.org/2000/svg" width="800" height="600"><path fill="blue" d="M0 0h800v600H0z"/></svg>';
export const photoAddress = `data:image/svg+xml,${encodeURIComponent(PHOTO)}`;
export const libraryAddress = (id: number | string) => `${location.origin}/library/${id}.jpg`;

/** A library of `count` pictures, twenty to a page and ten to a day. */
export function fakeLibrary(count: number) {
  const library = Array.from({ length: count }, (_, index) => ({
    ImageUrl: libraryAddress(index),
    InsertTime: `2021-03-${20 - Math.floor(index / 10)}T08:00:${10 + index}`,
  }));
  return fakeApi({
    [IMAGES]: ({ LastId }: { LastId: string }) => {
      const end = Number(LastId) + 20;
      return { LastId: end < count ? `${end}` : '', Datas: library.slice(end - 20, end) };
    },
    [UPLOAD]: () => ({ ImageUrl: libraryAddress('new') }),
  });
}

export const tapButton = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

/** Answers the file dialog of the picker within `element`. */
export function chooseFile(element: HTMLElement, file = new File([PHOTO], 'photo.svg', { type: 'image/svg+xml' })) {
  const transfer = new DataTransfer();
  transfer.items.add(file);
  const input = element.querySelector<HTMLInputElement>('input[type=file]');
  Object.assign(input ?? {}, { files: transfer.files });
  input?.dispatchEvent(new Event('change'));
  return input;
}

/** Taps a button of the crop dialog once the picture is there. */
export async function tapInCropDialog(text: string): Promise<void> {
  const button = await vi.waitUntil(() =>
    Array.from(document.querySelectorAll<HTMLIonButtonElement>('app-img-picker ion-button')).find(
      ({ textContent, disabled }) => textContent === text && !disabled && document.querySelector('.cropper-crop-box'),
    ),
  );
  button.click();
}
