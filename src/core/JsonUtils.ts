import { applyChangeset, type Changeset } from 'json-diff-ts';

export const JsonUtils = {
  /** Returns a changed copy and leaves the document as it is. */
  applyDiff: <Document extends object>(document: Document, changes: Changeset): Document =>
    applyChangeset(structuredClone(document), changes),
};
