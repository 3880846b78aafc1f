export interface Proof {
  FileName: string;
  /** A JPEG as data URL. */
  FileValue: string;
}

export const PROOF_SIZE = 600;
/** JPEG has no transparency. Without a background, the area around the picture would be black. */
const PROOF_PAPER = 'white';
const QUALITY = 0.8;

/** Centres the picture in a square JPEG, without stretching it. */
export function proofOf(picture: HTMLCanvasElement, fileName: string): Proof {
  const square = Object.assign(document.createElement('canvas'), { width: PROOF_SIZE, height: PROOF_SIZE });
  const scale = PROOF_SIZE / Math.max(picture.width, picture.height);
  const [width, height] = [picture.width * scale, picture.height * scale];
  const context = square.getContext('2d');
  if (!context) throw new Error();
  context.fillStyle = PROOF_PAPER;
  context.fillRect(0, 0, PROOF_SIZE, PROOF_SIZE);
  context.drawImage(picture, (PROOF_SIZE - width) / 2, (PROOF_SIZE - height) / 2, width, height);
  return { FileName: `${fileName.replace(/\.[^.]*$/, '')}.jpg`, FileValue: square.toDataURL('image/jpeg', QUALITY) };
}
