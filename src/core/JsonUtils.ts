import { applyChangeset, type Changeset } from 'json-diff-ts';

export const JsonUtils = {
  /**
   * Returns a copy of the document with the changes, such as an animation that is stored as a difference to another.
   */
  applyDiff: <Document extends object>(document: Document, changes: Changeset): Document =>
    applyChangeset(structuredClone(document), changes),
};
