/** Wraps a page's content in the site's layout. The app hides some of its elements (`device/hiddenInApp.ts`). */
export const pageLayout = (title: string, content: string) => `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${title} - Zave Quorvane</title>
<link rel="stylesheet" href="/fonts/poppins/400.css">
<link rel="stylesheet" href="/fonts/poppins/600.css">
<style>
  :root { color-scheme: dark; }
  body { background: #170C29; color: #D9D3EC; font: 15px/1.6 Poppins, system-ui, sans-serif; margin: 0 auto; max-width: 640px; padding: 24px 20px 48px; }
  h1, h2 { font-weight: 600; }
  h1 { color: #fff; font-size: 22px; line-height: 1.3; margin: 0 0 12px; }
  h2 { color: #fff; font-size: 16px; margin: 0 0 6px; }
  section, details { background: #24163F; border: 1px solid #3A2960; border-radius: 14px; margin-top: 12px; padding: 16px; scroll-margin-top: 12px; }
  p { margin: 0 0 8px; }
  ul { margin: 0; padding-left: 20px; }
  li { margin-bottom: 6px; }
  a { color: #9A83F5; }
  /* With smaller text in a field, iOS zooms in on it and doesn't zoom out again. */
  body input, body select { font-size: 16px; }
  summary { color: #fff; cursor: pointer; font-weight: 600; }
  summary + * { margin-top: 8px; }
  .mobile-download-btn, button { background: linear-gradient(#01C981, #009C4D); border: 0; border-radius: 10px; color: #fff; cursor: pointer; display: block; font: 600 16px/48px Poppins, system-ui, sans-serif; padding: 0 20px; text-align: center; text-decoration: none; }
  .mobile-download-btn { margin-top: 20px; }
</style>
</head>
<body>
<h1 class="page-title">${title}</h1>
${content}
</body>
</html>`;
