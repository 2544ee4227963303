import express, { type Request } from 'express';

export const readFormBytes = express.raw({ type: 'multipart/form-data', limit: '10mb' });

/** React Native's types, which reach here as well, leave the reading side out. */
interface SentForm {
  get(name: string): string | Blob | null;
}

/** The fields and files of a form that the app has sent in parts. */
export async function formOf(request: Request): Promise<SentForm> {
  const sent = new Response(request.body, { headers: { 'Content-Type': request.get('Content-Type') ?? '' } });
  return (await sent.formData()) as unknown as SentForm;
}
