interface FormFileSource {
  uri: string;
  name: string;
  type: string;
}

/** A picked file as the value of a form's field. */
export type FormFile = (file: FormFileSource) => Promise<Blob>;
