import { build } from './build';

build('android').catch((error: Error) => {
  console.error(error.message);
  process.exit(1);
});
