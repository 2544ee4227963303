interface FormFileSource {
  uri: string;
  name: string;
  type: string;
}

/** Turns a picked file into the value of a form field. */
export type FormFile = (file: FormFileSource) => Promise<Blob>;
