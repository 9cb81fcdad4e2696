// Stands in for the desktop shell: it comes before the client's own scripts and does what a browser can do of a
// shell's work. `desktopShell` is for trials by hand and for tests: `calls` is what the client asked for,
// `say(operation, value)` lets the shell speak, `fail(operation)` lets its next answer fail, and `offerUpdate()`
// has a new version arrive.
(() => {
  // Shells give their bridge to windows alone, and a window without an address has no storage.
  if (window !== window.top || location.origin === "null") return;

  const calls = [];
  // Operations whose next call is to fail; one call uses the entry up.
  const failing = new Set();
  const listeners = new Map();
  // Returns what the listeners answered, in order of subscription, which `manageUpdate` needs.
  // Without listeners the result is an empty list.
  const say = (operation, value) => (listeners.get(operation) ?? []).map((listener) => listener(value));

  // Gives a pair of name and function for `Object.fromEntries` below. Subscribing is not recorded
  // in `calls`, and `fail` has no effect on it.
  const subscription = (operation) => [
    operation,
    (listener) => {
      // Makes a new array instead of adding to the old one, so a `say` that is under way still
      // goes through the list it began with.
      listeners.set(operation, [...(listeners.get(operation) ?? []), listener]);
      // Unsubscribes by comparing functions: a listener that was added twice is gone after one
      // call.
      return () =>
        listeners.set(
          operation,
          (listeners.get(operation) ?? []).filter((one) => one !== listener),
        );
    },
  ];
  // The async wrapper gives the client a promise even where `act` returns a plain value, and turns
  // an error into a rejection.
  const answer = (operation, act = () => {}) => [
    operation,
    async (...args) => {
      // Recorded before the failure check, so a call that was made to fail is in `calls` too.
      calls.push({ operation, args });
      if (failing.delete(operation)) throw new Error(`The shell could not do this: ${operation}`);
      return act(...args);
    },
  ];

  // What a shell would show outside of the page

  const { draw, tell, showMenu } = window.drawOutside("데스크톱 앱 대역");

  function showApplicationMenu({ x, y }) {
    // Returns a deed and does not act yet; the event is said when the entry is pressed.
    const command = (value) => () => say("onDesktopShellCommand", value);
    showMenu(`inset: ${y}px auto auto ${x}px`, "", {
      검색: command("search"),
      설정: command("settings"),
      "키보드 단축키": command("keyboard-shortcuts"),
      "다운로드 항목": command("download-history"),
      "앱 다운로드": command("downloads"),
      "업데이트 확인": offerUpdate,
    });
  }

  function showNotification(notification) {
    const { title, body } = notification;
    // The press hands back the very object that the client passed in. It works only while the
    // label shows this text, which is four seconds at most.
    tell(`${title}: ${body}`, () => say("onNotificationClick", notification));
    return true;
  }

  // Servers: this machine has two names, and the browser keeps a session for each.

  const hosts = { main: "127.0.0.1", labs: "localhost" };
  const addressOf = (id) => `${location.protocol}//${hosts[id]}:${location.port}`;
  // Each host name but `localhost` counts as `main`.
  const activeServerId = location.hostname === hosts.labs ? "labs" : "main";
  // The active server starts at 0, because the client reports its own count through
  // `setBadgeCount`. The given number shows only for the other one.
  const server = (id, title, unreadCount) => ({
    id,
    name: title,
    url: addressOf(id),
    active: id === activeServerId,
    faviconUrl: null,
    unreadCount: id === activeServerId ? 0 : unreadCount,
  });
  let shellState = {
    servers: [server("main", "해온 본사", 12), server("labs", "Haeon Labs", 3)],
    activeServerId,
    canAdd: true,
  };
  // Changes the active server alone. On `main`, a count of 5 gives 5 there and leaves 3 at `labs`.
  // A new state is built, so one handed out earlier does not change.
  function countUnread(unreadCount) {
    const servers = shellState.servers.map((one) => (one.active ? { ...one, unreadCount } : one));
    shellState = { ...shellState, servers };
    say("onDesktopShellState", shellState);
  }

  // Downloads

  const finished = (id, fileName, bytes, state = "completed") => {
    // Received and total are the same number, so the entry reads as complete. The running download
    // below overrides `active` and `totalBytes` and starts at 0.
    return { id, fileName, state, active: false, receivedBytes: bytes, totalBytes: bytes };
  };
  let downloads = [
    {
      ...finished("1", "2027년 1분기 제품 발표 영상 최종본 (자막 포함).mp4", 0, "progressing"),
      active: true,
      totalBytes: 268_000_000,
    },
    finished("2", "2026년 4분기 경영 실적 보고서.pdf", 4_820_000),
    finished("3", "신규 입사자 온보딩 체크리스트.xlsx", 86_400),
    finished("4", "design-system-icons.zip", 31_500_000, "interrupted"),
    finished("5", "회의록.txt", 912),
  ];
  // `flatMap` lets `change` return an entry to keep it or an empty list to drop it. The event
  // carries no data; listeners have to fetch the list with `getDownloads`.
  function changeDownloads(change) {
    downloads = downloads.flatMap(change);
    say("onDownloadsChanged");
  }
  function advance(entry) {
    if (!entry.active) return entry;
    // `Math.min` makes the last step land exactly on the total, which the comparison below relies
    // on. The video of 268,000,000 bytes takes 192 steps, a little over three minutes.
    const receivedBytes = Math.min(entry.totalBytes, entry.receivedBytes + 1_400_000);
    const isDone = receivedBytes === entry.totalBytes;
    return { ...entry, receivedBytes, active: !isDone, state: isDone ? "completed" : "progressing" };
  }
  // Runs as long as the page does, but says nothing while no download is active.
  setInterval(() => {
    if (downloads.some(({ active }) => active)) changeDownloads(advance);
  }, 1000);
  function actOnDownload(action, id) {
    // Clearing removes what has ended and leaves running downloads alone.
    if (action === "clear") changeDownloads((entry) => (entry.active ? entry : []));
    else if (action === "cancel") {
      // With `active` false, `advance` passes the entry over, and the bytes received so far stay
      // as they are.
      changeDownloads((entry) => (entry.id === id ? { ...entry, active: false, state: "cancelled" } : entry));
    } else tell(action === "open" ? "파일을 엽니다" : "저장 폴더를 엽니다");
  }

  // Updates: a restart loads the page anew, under the new version's number.

  const versionKey = "desktop-stand-in:version";
  // Session storage outlives the reload that stands for a restart, but belongs to the tab: a new
  // one begins at 2.4.1.
  const currentVersion = sessionStorage.getItem(versionKey) ?? "2.4.1";
  let update = { phase: "current", currentVersion, availableVersion: null, percent: null, automatic: true };
  // Merges the change, tells the listeners and returns the whole status, so `manageUpdate` can use
  // the result as its answer.
  function report(change) {
    update = { ...update, ...change };
    say("onUpdateStatus", update);
    return update;
  }
  function offerUpdate() {
    // Works only from `current`. A second call during the download or after it does nothing, so
    // there is never a second timer.
    if (update.phase !== "current") return;
    report({ phase: "downloading", availableVersion: "2.5.0", percent: 0 });
    const timer = setInterval(() => {
      // Five steps of 20, half a second apart, reach 100 after 2.5 seconds. The timer stops at
      // exactly 100, so the step has to divide it evenly.
      const percent = update.percent + 20;
      report({ percent, phase: percent < 100 ? "downloading" : "ready" });
      if (percent === 100) clearInterval(timer);
    }, 500);
  }
  function manageUpdate(kind) {
    // `installOnQuit` is missing at first, so the first call turns it on and the next one off.
    if (kind === "on-quit") return report({ installOnQuit: !update.installOnQuit });
    // Any kind but `on-quit` means a restart. One listener that answers exactly `false` blocks it;
    // `undefined` or a promise does not.
    if (say("onBeforeUpdateRestart").includes(false)) return report({ restartBlocked: true });
    // Stored before the reload, because the new page takes its version from here.
    sessionStorage.setItem(versionKey, update.availableVersion);
    location.reload();
    return report({ restartBlocked: false });
  }

  // Meetings: a coloured box in the place of the view.

  const meetings = new Map();
  // The bounds are pixels of the window, since the box is fixed. They replace the `inset: auto`
  // that it was drawn with.
  const place = (box, { x, y, width, height }) =>
    Object.assign(box.style, {
      left: `${x}px`,
      top: `${y}px`,
      width: `${width}px`,
      height: `${height}px`,
    });
  // The encoding is needed for the `#` of the colour, which would otherwise begin the fragment and
  // cut the picture off.
  const thumbnail = `data:image/svg+xml,${encodeURIComponent(
    '<svg xmlns="http://www.w3.org/2000/svg" width="320" height="180"><path fill="#47c" d="M0 0h320v180H0z"/></svg>',
  )}`;
  const sources = ["전체 화면", "분기 보고서 - 스프레드시트"].map((title, index) => {
    return { id: `screen-${index}`, name: title, thumbnail };
  });
  function openMeeting({ id, bounds }) {
    const box = draw(
      "div",
      "position: fixed; inset: auto; box-sizing: border-box; margin: 0; padding: 16px; border: 0; background: #1d4e6b; color: #fff",
      "회의 화면의 자리입니다. ",
    );
    // A manual popover stays open when the person presses elsewhere, unlike the menus, which are
    // `auto`.
    box.popover = "manual";
    const share = draw("button", "color: inherit; text-decoration: underline", "화면 공유");
    const request = { type: "screen-request", id, audio: true, sources };
    share.onclick = () => {
      // The page asks in the place of the view.
      box.hidePopover();
      // Each press gets its own `requestId`. The client hands it back with its choice, and only
      // then does `shareScreen` show the box again.
      say("onMeetingEvent", { ...request, requestId: crypto.randomUUID() });
    };
    box.append(share);
    // Beside an open dialog nothing could be pressed.
    (document.querySelector("dialog:modal") ?? document.body).append(box);
    // The box has to be in the document by now, or `showPopover` would throw.
    box.showPopover();
    place(box, bounds);
    meetings.set(id, box);
  }
  // A null `sourceId` means that nothing was chosen. Either way the box returns and the request
  // ends with `screen-closed` under the same `requestId`.
  function shareScreen(id, requestId, sourceId) {
    meetings.get(id).showPopover();
    tell(sourceId === null ? "아무것도 공유하지 않습니다" : "화면을 공유합니다");
    say("onMeetingEvent", { type: "screen-closed", id, requestId });
  }
  // Serves both closing and releasing. A second call for the same id finds no box and still
  // answers true.
  function endMeeting(id) {
    meetings.get(id)?.remove();
    meetings.delete(id);
    return true;
  }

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
      answer("setBadgeCount", countUnread),
      answer("showNotification", showNotification),
      answer("openServerManager", () => tell("서버 관리 창이 열립니다")),
      answer("getDesktopShellState", () => shellState),
      answer("switchDesktopServer", (id) => location.assign(addressOf(id))),
      answer("showDesktopApplicationMenu", showApplicationMenu),
      answer("getPresenceState", () => ({ offline: false, idleSeconds: 0 })),
      answer("getVersion", () => currentVersion),
      answer("getUpdateStatus", () => update),
      answer("manageUpdate", manageUpdate),
      answer("getDownloads", () => downloads),
      answer("downloadAction", actOnDownload),
      answer("openMeeting", openMeeting),
      answer("resizeMeeting", (id, bounds) => place(meetings.get(id), bounds)),
      answer("selectMeetingScreen", shareScreen),
      answer("closeMeeting", endMeeting),
      answer("releaseMeeting", endMeeting),
    ]),
  };
  window.desktopShell = { calls, say, fail: (operation) => failing.add(operation), offerUpdate };
})();
