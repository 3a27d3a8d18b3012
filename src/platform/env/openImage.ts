/** Fetches a picture of the page. Players choose avatars at any address, which does not learn where the page lies. */
export function openImage(address: string, done: (image: HTMLImageElement | undefined) => void): void {
  const image = new Image();
  image.crossOrigin = 'anonymous';
  image.referrerPolicy = 'no-referrer';
  image.onload = () => done(image);
  image.onerror = () => done(undefined);
  image.src = address;
}
