// Stands in for the Android app: it comes before the client's own scripts and does what a browser can do of the app's
// work. What a phone would show outside of the page stands on yellow. `androidApp` is for trials by hand and for
// tests: `calls` is what the client asked for, `fail(operation, code)` lets its next answer fail,
// `leaveOut(operation)` makes the app too old for it, `openLink(url)` opens a link to the app, and `openPush(push)`
// has the person tap a notification.
(() => {
  // The app puts its plug-ins on its own page alone, and a window without an address has no storage.
  if (window !== window.top || location.origin === "null") return;

  // The app's web view has no notifications of pages.
  delete window.Notification;

  // Without a message of its own, the error repeats its code, so a rejected call reads the same in
  // `code` and in `message`.
  const failure = (code, message = code) => Object.assign(new Error(message), { code });

  // What the app keeps. It goes along to another address, where the browser would begin anew.

  const storageKey = "android-stand-in";
  // `goTo` writes this hash at the other address. The 2 skips the `#` and the `=` around the key.
  // It has to be stored before `app` is read below, and it replaces whatever this address kept
  // until then.
  if (location.hash.startsWith(`#${storageKey}=`)) {
    localStorage.setItem(storageKey, decodeURIComponent(location.hash.slice(storageKey.length + 2)));
    // Takes the hash out of the address without loading anew. A reload would otherwise lay the old
    // state over whatever was kept since.
    history.replaceState(null, "", location.pathname + location.search);
  }
  // What is stored comes last and wins, key by key, and a key that storage lacks gets the value
  // given here. The merge is shallow: a stored `scopes` or `queued` replaces the default whole.
  let app = {
    version: "2.4.0",
    mayInstall: false,
    servers: [],
    activeServerId: null,
    /** By server: who is signed in. */
    scopes: {},
    /** Servers to sign out of as soon as the page has their address. */
    leaving: [],
    browserLogin: null,
    push: null,
    queued: [],
    delivered: [],
    refused: [],
    ...JSON.parse(localStorage.getItem(storageKey) ?? "{}"),
  };
  // Replaces whole top-level keys, so a caller passes the complete new list and not an addition.
  // `app` becomes a new object each time; one read before an `await` may be out of date after it.
  function keep(change) {
    app = { ...app, ...change };
    localStorage.setItem(storageKey, JSON.stringify(app));
  }

  // Outside of the page

  const { tell, showMenu } = window.drawOutside("Android 앱 대역", () =>
    showSheet("앱 밖에서 할 수 있는 일", {
      "초대 링크 열기": () => openLink(`pellora://server/add?url=${encodeURIComponent(addressOf("labs"))}`),
      "최근 알림 누르기": openLatestPush,
      "앱 화면으로 돌아가기": () => showApp(),
    }),
  );
  // The closing entry has an empty deed, since the menu removes itself before it runs any.
  const showSheet = (title, deeds) =>
    showMenu("inset: auto 8px 24px; width: auto", title, { ...deeds, 닫기() {} });

  // The server, as the person whom the page's cookie names

  async function ask(path, method = "GET", body = undefined) {
    // Used only when there is a body. `undefined` means none, while `null` counts as one and is
    // sent as JSON.
    const json = { headers: { "content-type": "application/json" }, body: JSON.stringify(body) };
    const answer = await fetch(path, { method, cache: "no-store", ...(body !== undefined && json) }).catch(
      () => {
        // Only a request without any answer ends here. A 404 or a 500 comes back as an ordinary
        // result, and the callers judge its status.
        throw failure("MOBILE_API_NETWORK_FAILED");
      },
    );
    // An answer that is not JSON, or has no content type, gives a null body instead of a parsing
    // error.
    const isJson = answer.headers.get("content-type")?.includes("json");
    return { status: answer.status, body: isJson ? await answer.json() : null };
  }

  // Servers: this machine has two names, and the browser keeps a session for each.

  const hosts = { main: "127.0.0.1", labs: "localhost" };
  // Fixed ids, with the same keys as `hosts`: the kept servers, scopes and messages must still
  // match after a reload and at the other address.
  const serverIds = {
    main: "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34",
    labs: "2b6e4a10-53d7-4f0c-9c1e-7a90b3f4d821",
  };
  const addressOf = (key) => `${location.protocol}//${hosts[key]}:${location.port}`;
  // Each host name but `localhost` counts as `main`.
  const hereKey = location.hostname === hosts.labs ? "labs" : "main";
  const here = serverIds[hereKey];
  // Holds the last discovery alone, and only until the page loads anew.
  let discovered = null;

  /** The names of this machine lead to the same server, so this page can ask for each. */
  async function describeServer(key) {
    const { status, body } = await ask("/api/v1/mobile/capabilities");
    if (status !== 200) throw failure("SERVER_CAPABILITIES_INVALID");
    // The server's answer is spread last, so a field of the same name in it wins over the two
    // given here.
    return { serverId: serverIds[key], serverOrigin: addressOf(key), ...body };
  }
  async function discoverServer({ url }) {
    // `URL.parse` gives null for an unreadable address instead of throwing. The missing protocol
    // then fails the next check as `SERVER_URL_INVALID`.
    const address = URL.parse(url.trim());
    if (!["https:", location.protocol].includes(address?.protocol)) throw failure("SERVER_URL_INVALID");
    const key = Object.keys(hosts).find((one) => address.origin === addressOf(one));
    // The address is well formed here, but belongs to neither name of this machine.
    if (key === undefined) throw failure("SERVER_HTTP_ERROR");
    // Both answers are needed. If either fails, so does the discovery, and the previous
    // `discovered` stays.
    const [capabilities, latest] = await Promise.all([describeServer(key), readLatestVersion()]);
    discovered = { discoveryId: crypto.randomUUID(), capabilities };
    // App 2.4.0 has the code 20400. With a minimum of 20300 and a latest of 20500, an update is
    // recommended but not required.
    return {
      ...discovered,
      updateRequired: latest.minimumVersionCode > codeOf(app.version),
      updateRecommended: latest.versionCode > codeOf(app.version),
    };
  }
  const getRegistry = () => ({ servers: app.servers, activeServerId: app.activeServerId });
  // A known server keeps its place in the list and each field that the new description lacks, such
  // as the name chosen for it. An unknown one goes to the end.
  function register(server) {
    const isSame = ({ serverId }) => serverId === server.serverId;
    const servers = app.servers.map((one) => (isSame(one) ? { ...one, ...server } : one));
    keep({ servers: servers.some(isSame) ? servers : [...servers, server] });
  }
  async function listServers() {
    // Only a known server is described afresh, so listing never adds one. A failed request is
    // swallowed and the kept list is returned.
    const isKnown = app.servers.some(({ serverId }) => serverId === here);
    if (isKnown) await describeServer(hereKey).then(register, () => {});
    return getRegistry();
  }
  function saveDiscoveredServer({ discoveryId, displayName }) {
    // The id has to be that of the last discovery. An older one fails, and so does one from before
    // a page load.
    if (discovered?.discoveryId !== discoveryId) throw failure("SERVER_TIMEOUT");
    const { capabilities } = discovered;
    register({ ...capabilities, displayName: displayName ?? new URL(capabilities.serverOrigin).hostname });
    return selectServer(capabilities);
  }
  function selectServer({ serverId }) {
    // Kept before leaving, because `goTo` packs `app` as it is at that moment.
    keep({ activeServerId: serverId });
    return serverId === here ? getRegistry() : goTo(serverId, "/?nativeBootstrap=1");
  }
  function removeServer({ serverId }) {
    // Removing the active server leaves none active; no other one takes its place.
    keep({
      servers: app.servers.filter((server) => server.serverId !== serverId),
      activeServerId: app.activeServerId === serverId ? null : app.activeServerId,
    });
    return getRegistry();
  }
  /** The page leaves, so whoever waits for the answer never gets one. */
  function goTo(serverId, path) {
    const key = Object.keys(serverIds).find((one) => serverIds[one] === serverId);
    // Storage belongs to one address, so only a move to the other one needs the state in the hash.
    // Within the same address, the next page finds it in storage.
    const luggage = key === hereKey ? "" : `#${storageKey}=${encodeURIComponent(JSON.stringify(app))}`;
    location.assign(addressOf(key) + path + luggage);
    return new Promise(() => {});
  }

  // Signing in

  const nobody = { userId: null, accountId: null, organizationId: null };
  // Changes one server's entry and leaves the others. Someone signed out is kept as `nobody`, not
  // as a missing entry.
  const keepScope = (serverId, scope) => keep({ scopes: { ...app.scopes, [serverId]: scope } });

  async function getSessionState({ serverId }) {
    // Catches up on a sign-out that was asked for from the other address. `logout` takes the
    // server off `leaving` before it calls back here, which ends the recursion.
    if (app.leaving.includes(serverId) && serverId === here) await logout({ serverId });
    // False for another server and undefined when the request fails. Both pass the two status
    // checks below and fall back on the scope kept last.
    const answer = serverId === here && (await ask("/api/v1/me").catch(() => undefined));
    if (answer?.status === 200) {
      const { id, accountId = id, organizationId } = answer.body.user;
      keepScope(serverId, { userId: id, accountId, organizationId });
    }
    // Only a 401 proves that nobody is signed in. After a 500 or without a network the kept person
    // stays, and the state reads `authenticated: true, online: false`.
    if (answer?.status === 401) keepScope(serverId, nobody);
    const scope = app.scopes[serverId] ?? nobody;
    const authenticated = scope.userId !== null;
    const online = authenticated && answer?.status === 200;
    // Counted as fifteen minutes from each call, not read from the server's answer.
    const accessExpiresAt = online ? new Date(Date.now() + 15 * 60_000).toISOString() : null;
    return { serverId, authenticated, online, accessExpiresAt, ...scope };
  }
  // The codes of their own come before the general check: 400 and 401 are told apart, while a 403
  // or a 500 becomes `MOBILE_AUTH_UNAVAILABLE`. The scope comes from `getSessionState`, not from
  // the answer to the login.
  async function logIn(serverId, path, credentials) {
    const { status } = await ask(path, "POST", credentials).catch(() => {
      throw failure("MOBILE_AUTH_NETWORK_FAILED");
    });
    if (status === 400) throw failure("MOBILE_LOGIN_INPUT_INVALID");
    if (status === 401) throw failure("MOBILE_CREDENTIALS_INVALID");
    if (status >= 300) throw failure("MOBILE_AUTH_UNAVAILABLE");
    return getSessionState({ serverId });
  }
  // The page can end only the session of its own address. For another server it notes the id in
  // `leaving`, and `getSessionState` does the rest once the page is there.
  async function logout({ serverId }) {
    if (serverId === here) {
      await ask("/api/v1/session", "DELETE").catch(() => {
        throw failure("MOBILE_AUTH_NETWORK_FAILED");
      });
      // Reached only if the request got an answer. Without a network the error comes first, so the
      // server stays in `leaving` and its messages stay too.
      keep({ leaving: app.leaving.filter((one) => one !== serverId) });
    } else keep({ leaving: [...app.leaving, serverId] });
    outbox.forget(serverId);
    keepScope(serverId, nobody);
    // From the web client this leads to the app's own screen, so this call never settles there.
    if (showsWebApp) return showApp();
    return getSessionState({ serverId });
  }
  async function switchTeam({ serverId, teamId }) {
    const { status } = await ask(`/api/v1/teams/${encodeURIComponent(teamId)}/switch`, "POST");
    if (status === 404) throw failure("MOBILE_TEAM_NOT_FOUND");
    // On the app's own screen the waiting messages stay. They carry the old team's id, and the
    // outbox passes over them until that team is active again.
    if (showsWebApp) outbox.forget(serverId);
    return getSessionState({ serverId });
  }

  // Compares both the person and the team. Without a network `getSessionState` answers from the
  // kept scope, so the check can still pass and a message can be queued offline.
  async function checkSession(serverId, { userId, organizationId }) {
    const state = await getSessionState({ serverId });
    const isSame = state.userId === userId && state.organizationId === organizationId;
    if (!isSame) throw failure("MOBILE_SESSION_INVALID");
  }
  // `getKept` is a function because `keep` replaces `app`; the object itself would soon be out of
  // date.
  const outbox = window.openAndroidOutbox({ getKept: () => app, keep, ask, checkSession });

  // `browserLogin` is null, then waits with `available: false`, then turns true on the press in
  // the sheet. It lasts five minutes.
  function beginOidcLogin({ serverId }) {
    keep({ browserLogin: { serverId, available: false, endsAt: Date.now() + 5 * 60_000 } });
    showSheet("시스템 브라우저 · 회사 SSO", {
      로그인() {
        // The login may have been cancelled while the sheet was open. Null then stays null and is
        // not brought back to life.
        keep({ browserLogin: app.browserLogin && { ...app.browserLogin, available: true } });
        say("MobileAuth", "oidcCallbackAvailable");
      },
    });
    return { serverId };
  }
  function getOidcCallbackState() {
    // No timer ends a login; it is dropped when somebody next asks. Begun at 12:00 and read at
    // 12:06, it gives `available: false` and no server.
    if (app.browserLogin?.endsAt < Date.now()) keep({ browserLogin: null });
    const { available = false, serverId = null } = app.browserLogin ?? {};
    return { available, serverId };
  }
  async function completeOidcLogin() {
    // Goes through the check above, so an expired login fails like one that was never begun.
    const { available, serverId } = getOidcCallbackState();
    if (!available) throw failure("MOBILE_OIDC_TRANSACTION_INVALID");
    await ask("/api/v1/sso/login").catch(() => {
      throw failure("MOBILE_AUTH_NETWORK_FAILED");
    });
    // Dropped only after the request got an answer, so a network failure can be tried again until
    // the five minutes are over.
    keep({ browserLogin: null });
    return getSessionState({ serverId });
  }

  // The web client, notifications and files

  const query = new URLSearchParams(location.search);
  const webAppKey = `${storageKey}:web-app`;
  // Session storage remembers the mode for this tab and address, because later addresses in the
  // client need not carry the parameter. If both parameters are there, the second line wins.
  if (query.get("nativeWeb") === "1") sessionStorage.setItem(webAppKey, "1");
  if (query.get("nativeBootstrap") === "1") sessionStorage.removeItem(webAppKey);
  // Read once: changing between client and app needs a page load, which `goTo` brings about.
  const showsWebApp = sessionStorage.getItem(webAppKey) === "1";

  // `more` has to begin with `&`, as it follows a parameter.
  const showApp = (more = "") => goTo(here, `/?nativeBootstrap=1${more}`);
  // Without a target, or for mail, the client opens at its start. A direct conversation 7 with
  // message 12 and sequence 40 gives `/dm/7?message=12&sequence=40`, then the mode; other kinds go
  // under `/channels/`.
  function openWebApp({ serverId, target }) {
    const mode = `nativeWeb=1&nativeServerId=${serverId}`;
    if (!target || target.conversationKind === "mail") return goTo(serverId, `/?${mode}`);
    const folder = target.conversationKind === "direct" ? "dm" : "channels";
    const message = `message=${target.messageId}&sequence=${target.messageSequence}`;
    return goTo(serverId, `/${folder}/${encodeURIComponent(target.conversationId)}?${message}&${mode}`);
  }
  function openPush(push) {
    // Kept before the event is said, so that a listener that asks `getPushNavigation` at once
    // finds it. A `serverId` in `push` wins over this page's.
    keep({ push: { serverId: here, ...push } });
    say("MobileAuth", "pushNavigationAvailable");
  }
  async function openLatestPush() {
    const { body } = await ask("/api/v1/notifications");
    // The first entry that is not mail counts as the latest, so this relies on the order of the
    // server's list.
    const latest = body.notifications?.find(({ type }) => type !== "mail");
    if (!latest) return tell("알림이 없습니다");
    const { eventId, kind } = (await ask(`/api/v1/mobile/events/${latest.id}`)).body;
    openPush({ eventId, kind });
  }
  function completePushNavigation({ serverId, eventId }) {
    // Both ids must match. If another push has come meanwhile, finishing the earlier one leaves it
    // pending.
    const completed = app.push?.serverId === serverId && app.push.eventId === eventId;
    if (completed) keep({ push: null });
    return { completed };
  }
  async function downloadAttachment({ attachmentId, fileName }) {
    const answer = await fetch(`/api/v1/attachments/${encodeURIComponent(attachmentId)}`);
    if (!answer.ok) throw failure("MOBILE_API_RESPONSE_INVALID");
    // The link is never put into the page; a click on it is enough for the browser to save the
    // blob under `fileName`. The object URL is released afterwards, or it would hold the blob in
    // memory.
    const link = document.createElement("a");
    link.href = URL.createObjectURL(await answer.blob());
    link.download = fileName;
    link.click();
    URL.revokeObjectURL(link.href);
    return { cancelled: false, saved: true };
  }
  function shareAttachment({ fileName }) {
    tell(`${fileName} 공유`);
    return { shared: true };
  }

  // Updates: installing one loads the page anew, under the new version's number.

  const codeOf = (version) => version.split(".").reduce((code, part) => code * 100 + Number(part), 0);
  async function readLatestVersion() {
    const { status, body } = await ask("/api/v1/mobile/android/updates/latest.json");
    if (status !== 200) throw failure("MOBILE_UPDATE_UNAVAILABLE");
    return body;
  }
  async function checkForUpdate() {
    // `version` is taken out because the client gets it as `versionName`. The other fields are
    // passed on only when there is an update.
    const { version, ...latest } = await readLatestVersion();
    // Each part counts as two digits: "2.4.0" becomes 2, then 204, then 20400. Parts must stay
    // below 100, and compared versions need equally many.
    const currentVersionCode = codeOf(app.version);
    const available = latest.versionCode > currentVersionCode;
    const current = { configured: true, available, currentVersion: app.version, currentVersionCode };
    return available ? { ...current, versionName: version, ...latest } : current;
  }
  // Answers at once and does not wait for the sheet. After `permission_required` the client has to
  // call again, since allowing installs only sets `mayInstall`.
  async function downloadAndInstall() {
    const update = await checkForUpdate();
    if (!update.available) return update;
    if (!app.mayInstall) {
      showSheet("Android 설정 · 이 출처의 앱 설치", { 허용: () => keep({ mayInstall: true }) });
      return { ...update, status: "permission_required" };
    }
    showSheet(`Android 설치 화면 · Pellora ${update.versionName}`, {
      설치() {
        // Stored before the reload, because the new page reads its version from storage. The same
        // update is then no longer newer.
        keep({ version: update.versionName });
        location.reload();
      },
    });
    return { ...update, status: "install_started" };
  }

  // The bridge

  const plugins = {
    App: { getLaunchUrl: () => ({ url: query.get("launchUrl") ?? undefined }) },
    ServerRegistry: { listServers, discoverServer, saveDiscoveredServer, selectServer, removeServer },
    MobileAuth: {
      getSessionState,
      // Picks the fields by name, so `serverId` is not sent along with the credentials.
      loginLdap: ({ serverId, username, password }) =>
        logIn(serverId, "/api/v1/ldap/session", { username, password }),
      loginLocal: ({ serverId, email, password }) =>
        logIn(serverId, "/api/v1/local/session", { email, password }),
      logout,
      switchTeam,
      beginOidcLogin,
      cancelOidcLogin: () => keep({ browserLogin: null }),
      getOidcCallbackState,
      completeOidcLogin,
      // An HTTP error is a normal result here, with its status; only a failed request rejects.
      requestJson: ({ path, method, body }) => ask(path, method, body),
      syncPushRegistration() {},
      // Reading does not clear the push. It stays pending until `completePushNavigation` names it.
      getPushNavigation: () => (app.push ? { pending: true, ...app.push } : { pending: false }),
      completePushNavigation,
      hasPushNavigation: () => ({ pending: app.push !== null }),
      returnToBootstrap: () => showApp(),
      openWebApp,
      downloadAttachment,
      shareAttachment,
      ...outbox.plugin,
    },
    MobileUpdate: { checkForUpdate, downloadAndInstall },
  };
  const calls = [];
  // By operation name alone, whatever the plug-in. Each entry is used up by one call.
  const failing = new Map();
  const listeners = new Map();
  function say(plugin, eventName, data = {}) {
    for (const one of listeners.values()) {
      if (one.plugin === plugin && one.eventName === eventName) one.callback(data);
    }
  }
  /** Links to the app lead to its own screen, wherever the person is. */
  function openLink(url) {
    // In the web client the link travels in the address, and `getLaunchUrl` hands it over on the
    // app's screen. On that screen it arrives as an event.
    if (showsWebApp) void showApp(`&launchUrl=${encodeURIComponent(url)}`);
    else say("App", "appUrlOpen", { url });
  }
  // Capacitor builds the callable methods from these headers, and `rtype` decides between
  // `nativePromise` and `nativeCallback`. The two listener methods are added by hand, as `plugins`
  // has no functions for them.
  const headers = Object.entries(plugins).map(([plugin, operations]) => ({
    name: plugin,
    methods: [
      ...Object.keys(operations).map((operation) => ({ name: operation, rtype: "promise" })),
      { name: "addListener", rtype: "callback" },
      { name: "removeListener", rtype: "promise" },
    ],
  }));

  // The app shows a web client only for a server that it knows.
  if (showsWebApp && !app.servers.some(({ serverId }) => serverId === here)) {
    // Lets a page that was opened directly in web client mode work with empty storage.
    // `listServers` later lays the server's own description over this entry.
    register({
      serverId: here,
      displayName: "해온 본사",
      serverOrigin: addressOf(hereKey),
      authenticationMode: "development",
      features: { mobileTokenAuth: true, pushRelay: true },
    });
    keep({ activeServerId: here });
  }

  // Capacitor takes the presence of this object as the sign of Android; nothing has to be in it.
  window.androidBridge = {};
  window.Capacitor = {
    PluginHeaders: headers,
    // Being async, it turns plain return values and thrown errors of the plug-ins into promises.
    // `removeListener` is handled first and does not appear in `calls`.
    async nativePromise(plugin, operation, options = {}) {
      if (operation === "removeListener") return void listeners.delete(options.callbackId);
      calls.push({ plugin, operation, options });
      // The code is read before `delete` removes it. `delete` is true only if there was an entry,
      // so exactly one call fails.
      const code = failing.get(operation);
      if (failing.delete(operation)) throw failure(code);
      return plugins[plugin][operation](options);
    },
    // The operation is ignored because `addListener` alone is declared with a callback. The id
    // returned here is what `removeListener` later receives.
    async nativeCallback(plugin, _operation, { eventName }, callback) {
      const callbackId = crypto.randomUUID();
      listeners.set(callbackId, { plugin, eventName, callback });
      return callbackId;
    },
  };
  window.androidApp = {
    calls,
    fail: (operation, code) => failing.set(operation, code),
    leaveOut(operation) {
      // Changes the header objects in place, because `Capacitor.PluginHeaders` holds the same
      // ones. The name disappears from each plug-in that has it.
      for (const header of headers)
        header.methods = header.methods.filter((method) => method.name !== operation);
    },
    openLink,
    openPush,
  };
})();
