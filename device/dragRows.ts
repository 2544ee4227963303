// Only browsers need code for rows that a mouse drags: see dragRows.web.ts.
export {};
