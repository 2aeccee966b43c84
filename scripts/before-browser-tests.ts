import { build } from './build';

/** APP_LIVE, the address of `npm run dev`, saves the build while tests are being written. */
export default async () => {
  if (!process.env.APP_LIVE) await build('web');
};
