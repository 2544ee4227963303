/** Does nothing, because browsers keep no files of the camera. */
export const deletePickerCache = () => {};
