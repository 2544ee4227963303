// Only browsers need code for long touches of buttons: see patientPress.web.ts.
export {};
