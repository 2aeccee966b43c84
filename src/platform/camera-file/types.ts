/** The address of the photo that the camera has written since then, and nobody has fetched. */
export type CameraFile = (since: number) => string | undefined;
