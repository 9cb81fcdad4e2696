/**
 * Keeps two static files at hand for when the network fails, and leads a click on a notification
 * into the client. Installing fills the cache, activating removes the older ones, and other
 * requests go their usual way.
 */
const CACHE_NAME = "pellora-static-v2";
const SHELL = ["/manifest.webmanifest", "/pellora-mark.svg"];

self.addEventListener("install", (event) => {
  // If one of the files cannot be loaded, addAll rejects and this worker is not installed.
  event.waitUntil(caches.open(CACHE_NAME).then((cache) => cache.addAll(SHELL)));
  // Skips the wait for old tabs to close; with the claim on activation, open pages come under this
  // worker at once.
  self.skipWaiting();
});

self.addEventListener("activate", (event) => {
  event.waitUntil(deleteOldCaches());
  event.waitUntil(self.clients.claim());
});

async function deleteOldCaches() {
  const names = await caches.keys();
  await Promise.all(names.filter((name) => name !== CACHE_NAME).map((name) => caches.delete(name)));
}

self.addEventListener("fetch", (event) => {
  const { request } = event;
  const url = new URL(request.url);
  const isShell =
    request.method === "GET" &&
    request.mode !== "navigate" &&
    url.origin === self.location.origin &&
    SHELL.includes(url.pathname);
  // Only a failed request falls back to the cache; a 404 is still an answer and reaches the page.
  if (isShell) event.respondWith(fetch(request).catch(() => findCached(request)));
});

async function findCached(request) {
  return (await caches.match(request)) ?? Response.error();
}

self.addEventListener("notificationclick", (event) => {
  event.notification.close();
  event.waitUntil(openTarget(event.notification.data ?? {}));
});

async function openTarget({ target, organizationId }) {
  const path = toOwnPath(target);
  const windows = await self.clients.matchAll({ type: "window", includeUncontrolled: true });
  const client = windows.find(isClientWindow);
  if (client === undefined) {
    await self.clients.openWindow(path);
    return;
  }
  await client.focus();
  // An open client is told the path by message and is not loaded anew.
  client.postMessage({
    type: "pellora:notification-open",
    target: path,
    organizationId: typeof organizationId === "string" ? organizationId : "",
  });
}

/**
 * A foreign address or a value that is not text becomes "/"; "/a?b#c" stays as it is.
 */
function toOwnPath(target) {
  if (typeof target !== "string" || !URL.canParse(target, self.location.origin)) return "/";
  const { origin, pathname, search, hash } = new URL(target, self.location.origin);
  return origin === self.location.origin ? pathname + search + hash : "/";
}

// The manual, the licence notices and files in their own tabs are pages of this site too, but nobody there hears the message.
function isClientWindow({ url }) {
  const { origin, pathname } = new URL(url);
  return origin === self.location.origin && !/^\/(?:manual|licenses|api)(?:\/|$)/.test(pathname);
}
