interface PickedFile {
  uri: string;
  name: string;
  /** The MIME type. */
  type: string;
}

/** Returns a picked file as a value for `FormData.append`, to upload it. */
export type FormFile = (file: PickedFile) => Promise<Blob>;
