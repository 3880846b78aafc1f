export const getFailoverDefaultUrl = () => 'assets/failoverDefaultUrl.jpg';
export const getDefaultAvatar = () => 'assets/images/defaultavatar.jpg';
export const getDefaultLoadingImage = () => 'assets/loading.gif';

/** The picture as a data address, or nothing when it cannot be loaded. */
export async function image2Base64(picture: HTMLImageElement | string): Promise<string | undefined> {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.src = typeof picture === 'string' ? picture : picture.src;
  try {
    await image.decode();
    const canvas = Object.assign(document.createElement('canvas'), {
      width: image.naturalWidth,
      height: image.naturalHeight,
    });
    canvas.getContext('2d')?.drawImage(image, 0, 0);
    return canvas.toDataURL('image/jpg');
  } catch {
    return undefined;
  }
}
