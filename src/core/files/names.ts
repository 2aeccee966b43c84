/** A key as a file name: ids and references hold signs that a path can't. */
export const nameOfKey = (key: string) => key.replace(/[^A-Za-z0-9_-]/g, '_');

// Files on Android take names of 255 bytes, and a Persian letter takes two.
const LONGEST_STEM = 100;

/** The file library on Android fails at these signs, and browsers put them into names: "report[1].pdf". */
const REFUSED = /[[\]|]/g;

/** The name of a file that is handed on: one file in one folder, whatever the name says. */
export function shareName(name: string): string {
  const file = name
    .replace(/^.*[/\\]/s, '')
    .replace(/^\.+$/, '')
    .replace(REFUSED, '_');
  const dot = file.lastIndexOf('.');
  const [stem, extension] = dot < 0 ? [file, ''] : [file.slice(0, dot), file.slice(dot)];
  return `${stem.slice(0, LONGEST_STEM) || 'file'}${extension}`;
}
