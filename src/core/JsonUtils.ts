import { applyChangeset, type Changeset } from 'json-diff-ts';

export const JsonUtils = {
  /** A changed copy; the document stays as it is. */
  applyDiff: <Document extends object>(document: Document, changes: Changeset): Document =>
    applyChangeset(structuredClone(document), changes),
};
