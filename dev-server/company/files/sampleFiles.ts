/*
 * Computes a small picture and a short sound in memory and wraps them as complete files. In both,
 * the raw samples come first and the headers are filled in from them, so the sizes follow the
 * data. Nothing depends on chance or time.
 */
import { crc32, deflateSync } from 'node:zlib';

/** A picture of a shelf, as a PNG. */
export function samplePicture(): Buffer {
  const width = 240;
  const height = 160;
  // Each PNG row starts with a filter byte. `alloc` leaves it 0, meaning unfiltered, so a row
  // takes 721 bytes and its pixels start one byte in.
  const rows = Buffer.alloc((width * 3 + 1) * height);
  for (let y = 0; y < height; y++)
    for (let x = 0; x < width; x++) {
      const box = y % 52 > 8 && x % 30 > 3;
      const colour = box ? [90 + ((x / 30) | 0) * 18, 140, 200 - ((y / 52) | 0) * 45] : [235, 230, 220];
      rows.set(colour, y * (width * 3 + 1) + 1 + x * 3);
    }
  const header = Buffer.alloc(13);
  header.writeUInt32BE(width, 0);
  header.writeUInt32BE(height, 4);
  header.set([8, 2], 8); // eight bits of red, green and blue
  // The length counts the data alone, while the checksum also covers the four letters of the type.
  const chunk = (type: string, data: Buffer) => {
    const body = Buffer.concat([Buffer.from(type), data]);
    const ends = Buffer.alloc(8);
    ends.writeUInt32BE(data.length, 0);
    ends.writeUInt32BE(crc32(body), 4);
    return Buffer.concat([ends.subarray(0, 4), body, ends.subarray(4)]);
  };
  return Buffer.concat([
    Buffer.from([137, 80, 78, 71, 13, 10, 26, 10]),
    chunk('IHDR', header),
    chunk('IDAT', deflateSync(rows)),
    chunk('IEND', Buffer.alloc(0)),
  ]);
}

/** Some seconds of a quiet tone, as a WAV file. */
export function sampleVoice(seconds = 4): Buffer {
  const rate = 8000;
  const sound = Buffer.alloc(rate * seconds);
  // Eight-bit WAV samples are unsigned with silence at 128, so this wave runs between 98 and 158.
  for (let at = 0; at < sound.length; at++) sound[at] = 128 + Math.round(30 * Math.sin(at / 6));
  const header = Buffer.alloc(44);
  header.write('RIFF', 0);
  header.writeUInt32LE(36 + sound.length, 4);
  header.write('WAVEfmt ', 8);
  header.writeUInt32LE(16, 16);
  header.writeUInt16LE(1, 20);
  header.writeUInt16LE(1, 22);
  header.writeUInt32LE(rate, 24);
  header.writeUInt32LE(rate, 28);
  header.writeUInt16LE(1, 32);
  header.writeUInt16LE(8, 34);
  header.write('data', 36);
  header.writeUInt32LE(sound.length, 40);
  return Buffer.concat([header, sound]);
}
