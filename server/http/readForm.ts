import express, { type Request } from 'express';
import { MOST_FILE_MIB } from '@/protocol/MOST_FILE_MIB';

const MIB = 1024 * 1024;

/** Two papers of full size, and a little for the names of the parts. */
export const readFormBytes = express.raw({ type: 'multipart/form-data', limit: (2 * MOST_FILE_MIB + 1) * MIB });

/** React Native's types, which reach here as well, leave the reading side out. */
interface SentForm {
  get(name: string): string | Blob | null;
  getAll(name: string): (string | Blob)[];
}

/** The fields and files of a form that the app has sent in parts. Undefined: it is none, or a part is too large. */
export async function formOf(request: Request): Promise<SentForm | undefined> {
  try {
    const sent = new Response(request.body, { headers: { 'Content-Type': request.get('Content-Type') ?? '' } });
    const form = (await sent.formData()) as unknown as SentForm & Iterable<[string, string | Blob]>;
    const isTooLarge = [...form].some(([, part]) => part instanceof Blob && part.size > MOST_FILE_MIB * MIB);
    return isTooLarge ? undefined : form;
  } catch {
    return undefined;
  }
}

export interface SentFile {
  name: string;
  /** By what it holds, whatever it is called. Undefined: nothing that we take. */
  type?: 'image/jpeg' | 'image/png' | 'image/webp' | 'application/pdf';
  bytes: Buffer;
}

function typeOf(bytes: Buffer): SentFile['type'] {
  const start = bytes.toString('latin1', 0, 12);
  if (start.startsWith('\xff\xd8\xff')) return 'image/jpeg';
  if (start.startsWith('\x89PNG')) return 'image/png';
  if (start.startsWith('RIFF') && start.endsWith('WEBP')) return 'image/webp';
  return start.startsWith('%PDF-') ? 'application/pdf' : undefined;
}

/** All files of one name, in the order of the form. */
export const filesOf = (form: SentForm | undefined, name: string): Promise<SentFile[]> =>
  Promise.all(
    (form?.getAll(name) ?? [])
      .filter((part): part is File => part instanceof Blob)
      .map(async (part) => {
        const bytes = Buffer.from(await part.arrayBuffer());
        return { name: part.name, type: typeOf(bytes), bytes };
      }),
  );
