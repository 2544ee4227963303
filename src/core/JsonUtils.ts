import { applyChangeset, type Changeset } from 'json-diff-ts';

export const JsonUtils = {
  /** Returns a changed copy of the document. Some emoji animations are downloaded as changes to a default one. */
  applyDiff: <Document extends object>(document: Document, changes: Changeset): Document =>
    applyChangeset(structuredClone(document), changes),
};
