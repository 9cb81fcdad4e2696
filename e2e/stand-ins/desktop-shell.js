// Stands in for the desktop shell: put it on the page before the client's own scripts. A test reads what the
// client asked for in `desktopShell.calls`, and lets the shell speak with `desktopShell.say(operation, value)`.
(() => {
  const calls = [];
  const listeners = new Map();
  // Returns the listeners' answers in the order of subscription, and an empty list if nobody
  // listens, so a test can see both who heard and what they replied.
  const say = (operation, value) => (listeners.get(operation) ?? []).map((listener) => listener(value));

  const subscription = (operation) => [
    operation,
    (listener) => {
      // Each change stores a new array, so a listener that subscribes or leaves while `say` is
      // running does not disturb that round.
      listeners.set(operation, [...(listeners.get(operation) ?? []), listener]);
      return () =>
        listeners.set(
          operation,
          (listeners.get(operation) ?? []).filter((one) => one !== listener),
        );
    },
  ];
  // Makes a pair of name and function for `Object.fromEntries`. The call is noted before the
  // answer is given; without a `result` the promise resolves to `undefined`.
  const answer = (operation, result) => [
    operation,
    async (...args) => {
      calls.push({ operation, args });
      return result;
    },
  ];

  // The page's own origin makes the active server match the address that the client was loaded
  // from.
  const server = { name: "Pellora", url: location.origin, faviconUrl: null };
  const shellState = {
    servers: [
      { ...server, id: "here", active: true, unreadCount: 0 },
      { ...server, id: "there", name: "Pellora Labs", active: false, unreadCount: 3 },
    ],
    activeServerId: "here",
    canAdd: true,
  };
  // Asking for the status and managing the update both hand out this same object.
  const updateState = {
    phase: "current",
    currentVersion: "2.4.1",
    availableVersion: null,
    percent: null,
    automatic: true,
  };

  window.pelloraDesktop = {
    platform: "linux",
    ...Object.fromEntries([
      ...[
        "onNotificationClick",
        "onDesktopShellCommand",
        "onDesktopShellState",
        "onPresenceState",
        "onBeforeUpdateRestart",
        "onUpdateRestartCancelled",
        "onUpdateStatus",
        "onDownloadsChanged",
        "onMeetingEvent",
      ].map(subscription),
      answer("setBadgeCount"),
      answer("showNotification", true),
      answer("openServerManager"),
      answer("getDesktopShellState", shellState),
      answer("switchDesktopServer"),
      answer("showDesktopApplicationMenu"),
      answer("getPresenceState", { offline: false, idleSeconds: 0 }),
      answer("getVersion", updateState.currentVersion),
      answer("getUpdateStatus", updateState),
      answer("manageUpdate", updateState),
      answer("getDownloads", []),
      answer("downloadAction"),
    ]),
  };
  window.desktopShell = { calls, say };
})();
