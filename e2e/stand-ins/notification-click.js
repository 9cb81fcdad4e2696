// Lets a test click a notification inside the service worker, where no browser lets it move windows:
// `clickNotification(data)` tells what the worker did.
globalThis.clickNotification = async (data) => {
  const done = [];
  self.clients.openWindow = async (path) => done.push(`opens ${path}`);
  WindowClient.prototype.focus = async () => done.push("focuses");
  WindowClient.prototype.postMessage = (message) => done.push(message);

  const waits = [];
  const click = Object.assign(new Event("notificationclick"), {
    notification: { data, close: () => done.push("closes") },
    waitUntil: (promise) => waits.push(promise),
  });
  self.dispatchEvent(click);
  await Promise.all(waits);
  return done;
};
