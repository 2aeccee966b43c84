/** A face needs no more, and smaller pictures are sent sooner. */
const SHORT_SIDE = 480;

function shortSide(size: string): number {
  const [, width, height] = /^(\d+)x(\d+)$/.exec(size) ?? [];
  return Math.min(Number(width), Number(height));
}

/** The smallest size that is large enough; of equals the first. None leaves it to the camera. */
export function pictureSize(sizes: string[]): string | undefined {
  const enough = sizes.filter((size) => shortSide(size) >= SHORT_SIDE);
  return enough.sort((a, b) => shortSide(a) - shortSide(b))[0];
}
