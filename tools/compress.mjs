// Adds a compressed copy of each text file of the built app, so that the server need not compress it for each request.
import { readdirSync, readFileSync, statSync, writeFileSync } from 'node:fs';
import path from 'node:path';
import { promisify } from 'node:util';
import zlib from 'node:zlib';

const TEXT_FILES = /\.(js|html|json|svg)$/;
const gzip = promisify(zlib.gzip);
const brotli = promisify(zlib.brotliCompress);

export async function compress(buildFolder) {
  const files = readdirSync(buildFolder, { recursive: true })
    .map((name) => path.join(buildFolder, name))
    .filter((file) => TEXT_FILES.test(file) && statSync(file).size > 1_000);
  await Promise.all(
    files.map(async (file) => {
      const content = readFileSync(file);
      writeFileSync(`${file}.gz`, await gzip(content, { level: 9 }));
      writeFileSync(`${file}.br`, await brotli(content));
    }),
  );
}
