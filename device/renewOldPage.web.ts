/** After an update, the server may lack the scripts of a page opened before it: only a new page can go on. */
export async function renewOldPage(mayGo: () => boolean) {
  const reply = await fetch('/', { cache: 'no-cache' }).catch(() => undefined);
  if (!reply?.ok) return;
  const newPage = await reply.text();
  const ownScripts = [...document.querySelectorAll<HTMLScriptElement>('script[src][defer]')];
  const isOld = ownScripts.some(({ src }) => !newPage.includes(new URL(src).pathname));
  if (isOld && mayGo()) window.location.reload();
}
