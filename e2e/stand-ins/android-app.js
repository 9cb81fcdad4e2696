// Stands in for the Android app that shows the web client for one of its servers: put it on the page before the
// client's own scripts and open `/?nativeWeb=1&nativeServerId=<androidApp.serverId>`. A test reads what the client
// asked for in `androidApp.calls`, changes answers in `androidApp.answers`, and lets the app speak with
// `androidApp.say(plugin, event, data)`.
(() => {
  const serverId = "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34";
  const calls = [];
  const listeners = [];
  const answers = {
    App: { getLaunchUrl: {}, getState: { isActive: true } },
    ServerRegistry: { listServers: { servers: [], activeServerId: null } },
    MobileAuth: {
      getSessionState: {
        serverId,
        authenticated: false,
        online: false,
        accessExpiresAt: null,
        userId: null,
        accountId: null,
        organizationId: null,
      },
      switchTeam: {},
      logout: {},
      downloadAttachment: { cancelled: false, saved: true },
      shareAttachment: { shared: true },
      hasPushNavigation: { pending: false },
      returnToBootstrap: {},
    },
    MobileUpdate: { checkForUpdate: {} },
  };

  const headerOf = ([name, methods]) => ({
    name,
    methods: [
      ...Object.keys(methods).map((method) => ({ name: method, rtype: "promise" })),
      { name: "addListener", rtype: "callback" },
      { name: "removeListener", rtype: "promise" },
    ],
  });

  window.androidBridge = {};
  window.Capacitor = {
    PluginHeaders: Object.entries(answers).map(headerOf),
    async nativePromise(plugin, method, options) {
      calls.push({ plugin, method, options });
      return answers[plugin][method];
    },
    async nativeCallback(plugin, _method, { eventName }, callback) {
      return String(listeners.push({ plugin, eventName, callback }));
    },
  };
  window.androidApp = {
    serverId,
    calls,
    answers,
    say(plugin, eventName, data = {}) {
      for (const one of listeners) {
        if (one.plugin === plugin && one.eventName === eventName) one.callback(data);
      }
    },
  };
})();
