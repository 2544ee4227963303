export const exitApp = {
  confirmExit: 'Confirm Exit',
  really: 'Do you really want to exit the app?',
  cancel: 'Cancel',
  ok: 'OK',
};
