import { AppHelper } from '@app/core/app-helper/app-helper';
import { localize } from '@app/core/language/text-table';
import { picturesTexts } from './pictures.texts';

/** An address with which the page can show a picked file. If it is no picture, rejects with a message for the user. */
export async function addressOfPickedFile(file: File): Promise<string> {
  const texts = localize(picturesTexts);
  // Some phones give no type for a picture from their gallery.
  if (file.type && !file.type.startsWith('image/')) throw texts.notAPicture;
  try {
    const address = AppHelper.isApp() ? URL.createObjectURL(file) : await readAsDataAddress(file);
    await loadAsPicture(address);
    return address;
  } catch {
    throw texts.unreadable;
  }
}

function readAsDataAddress(file: File): Promise<string> {
  return new Promise((resolve, onerror) => {
    const reader = Object.assign(new FileReader(), { onload: () => resolve(String(reader.result)), onerror });
    reader.readAsDataURL(file);
  });
}

function loadAsPicture(src: string): Promise<unknown> {
  return new Promise((onload, onerror) => Object.assign(new Image(), { onload, onerror, src }));
}
