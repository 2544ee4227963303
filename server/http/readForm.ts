import express, { type Request } from 'express';
import { MAX_FILE_MIB } from '@/protocol/MAX_FILE_MIB';

const MIB = 1024 * 1024;

/** Reads the body of an upload: at most two files, such as both sides of a card, and some room for the other fields. */
export const readFormBytes = express.raw({ type: 'multipart/form-data', limit: (2 * MAX_FILE_MIB + 1) * MIB });

/** The two methods of `FormData` that read a form. React Native's types, which also apply here, don't fit. */
interface SentForm {
  get(name: string): string | Blob | null;
  getAll(name: string): (string | Blob)[];
}

/** Parses a multipart form. Returns undefined if the body is not a form, or a part is too large. */
export async function parseForm(request: Request): Promise<SentForm | undefined> {
  try {
    // Node parses forms only in the body of a Request or Response object.
    const parser = new Response(request.body, { headers: { 'Content-Type': request.get('Content-Type') ?? '' } });
    const form = (await parser.formData()) as unknown as SentForm & Iterable<[string, string | Blob]>;
    const isTooLarge = [...form].some(([, part]) => part instanceof Blob && part.size > MAX_FILE_MIB * MIB);
    return isTooLarge ? undefined : form;
  } catch {
    return undefined;
  }
}

export interface SentFile {
  name: string;
  /** Detected from the content, not from the file's name. Undefined for types that are not accepted. */
  type?: 'image/jpeg' | 'image/png' | 'image/webp' | 'application/pdf';
  bytes: Buffer;
}

function detectType(bytes: Buffer): SentFile['type'] {
  const start = bytes.toString('latin1', 0, 12);
  if (start.startsWith('\xff\xd8\xff')) return 'image/jpeg';
  if (start.startsWith('\x89PNG')) return 'image/png';
  if (start.startsWith('RIFF') && start.endsWith('WEBP')) return 'image/webp';
  return start.startsWith('%PDF-') ? 'application/pdf' : undefined;
}

/** Returns all files with this field name, in the order of the form. */
export const filesOf = (form: SentForm | undefined, name: string): Promise<SentFile[]> =>
  Promise.all(
    (form?.getAll(name) ?? [])
      .filter((part): part is File => part instanceof Blob)
      .map(async (part) => {
        const bytes = Buffer.from(await part.arrayBuffer());
        return { name: part.name, type: detectType(bytes), bytes };
      }),
  );
