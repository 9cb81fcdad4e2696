/*
 * Draws the one HTML document that is both the way into a meeting and the room itself. The server
 * fills in the title, the room id and whether the host's entrance is wanted; the rest runs in the
 * browser. There the variable key decides between two views: the entrance form while it is unset,
 * the room once an enter request has returned one. While key is set, the page asks each second for
 * names and lines and updates what differs. Leaving the room or the page sends a beacon and goes
 * back to the entrance.
 */
import { html } from "hono/html";
import type { Meeting } from "./meeting";

/** The page of a room. Who enters stands in the fragment of its address. */
export function drawRoom({ roomId, title }: Meeting, isHost: boolean) {
  // The script joins strings with plus signs, since a dollar sign with a brace would be filled in
  // here on the server. In list, going from A, B, C to A, C, D keeps A, removes B, keeps C and
  // appends D. showEntrance has to clear key: otherwise the timer would go on asking, and pagehide
  // would send a second beacon after the button had sent one. A 404 leads back to the entrance,
  // while a lost connection or another error leaves the view for the next second to try again. A
  // chat line that fails returns to the field, before whatever was typed meanwhile.
  return html`<!doctype html>
    <html lang="ko">
      <meta name="viewport" content="width=device-width, interactive-widget=resizes-content" />
      <title>${title}</title>
      <style>
        body { font: 0.9375rem/1.5 Pretendard, system-ui, sans-serif; margin: 0; background: #11151b; color: #e8ebf0; }
        main { box-sizing: border-box; display: flex; flex-direction: column; justify-content: center; gap: 16px; max-width: 640px; height: 100dvh; margin: 0 auto; padding: 24px; }
        h1, p, ul { margin: 0; padding: 0; }
        h1 { font-size: 1.5rem; text-align: center; }
        form { display: flex; justify-content: center; gap: 8px; }
        [hidden], #notice:empty { display: none !important; }
        input, button { font: inherit; min-height: 44px; padding: 0 16px; border: 1px solid #4a5260; border-radius: 8px; }
        /* Clear borders show in forced colours. */
        button, #people li { border: 1px solid transparent; }
        input { flex: 1; min-width: 0; max-width: 320px; background: #1b212a; color: inherit; }
        button { background: #2f6fe0; color: #fff; font-weight: 600; }
        #notice { text-align: center; }
        #room { display: flex; flex: 1; flex-direction: column; gap: 16px; min-height: 0; outline: 0; }
        #people { display: flex; flex-wrap: wrap; gap: 12px; max-height: 40dvh; overflow: auto; list-style: none; }
        #people li { display: grid; flex: 1 1 120px; place-items: end start; min-height: min(180px, 20dvh); padding: 0 12px; border-radius: 12px; background: #232a35; box-sizing: border-box; }
        /* Turned around, it stays at its end whatever comes and however low the window gets. */
        #said { display: flex; flex: 1; flex-direction: column-reverse; min-height: 0; overflow: auto; overflow-wrap: anywhere; }
        #lines { margin-bottom: auto; }
        #chat input { max-width: none; }
        @media (max-height: 320px) { main { padding: 8px; } h1, #people, #leave { display: none; } }
        #leave { align-self: center; border-radius: 22px; background: #c9353f; }
      </style>
      <main>
        <h1>${title}</h1>
        <form id="entrance" tabindex="-1" aria-label="입장">
          ${isHost ? "" : html`<input name="password" type="password" aria-label="비밀번호" placeholder="비밀번호" />`}
          <button>${isHost ? "회의 시작" : "입장"}</button>
        </form>
        <p id="notice" role="alert"></p>
        <section id="room" tabindex="-1" aria-label="회의실" hidden>
          <ul id="people" aria-label="참여자" aria-live="polite"></ul>
          <div id="said" role="log" aria-label="채팅 기록" tabindex="0"><div id="lines"></div></div>
          <form id="chat"><input name="text" aria-label="채팅" /> <button>보내기</button></form>
          <button id="leave">나가기</button>
        </section>
      </main>
      <script>
        const given = new URLSearchParams(location.hash.slice(1));
        const address = "/rooms/${roomId}";
        const send = (path, fields) => fetch(address + path, { method: "POST", body: new URLSearchParams(fields) });
        // Screen readers tell what comes, so whatever stands there stays.
        const list = (element, itemName, texts) => {
          let known = 0;
          for (const item of [...element.children]) {
            if (item.textContent === texts[known]) known += 1;
            else item.remove();
          }
          element.append(...texts.slice(known).map((text) => {
            const item = document.createElement(itemName);
            item.textContent = text;
            return item;
          }));
        };
        let key;
        const showEntrance = (text) => {
          key = undefined;
          room.hidden = true;
          entrance.hidden = false;
          entrance.focus();
          notice.textContent = text;
        };
        const follow = async () => {
          const answer = key && (await fetch(address + "?" + new URLSearchParams({ key })).catch(() => {}));
          if (!answer) return;
          if (answer.status === 404) showEntrance("연결이 끊겼습니다. 다시 들어와 주세요.");
          if (!answer.ok) return;
          const { people: names, lines: said } = await answer.json();
          list(people, "li", names);
          list(lines, "div", said.map(({ name, text }) => name + ": " + text));
        };
        setInterval(follow, 1000);
        entrance.onsubmit = async (event) => {
          event.preventDefault();
          const button = entrance.querySelector("button");
          // Whoever presses twice enters once.
          button.disabled = true;
          const result = await send("/enter", {
            token: given.get("ondrel-token") ?? "",
            name: given.get("ondrel-name") ?? "",
            host: "${isHost ? "1" : ""}",
            password: entrance.password?.value ?? "",
          })
            .then((answer) => answer.json())
            .catch(() => ({ message: "연결되지 않았습니다. 다시 시도해 주세요." }));
          button.disabled = false;
          notice.textContent = result.message ?? "";
          if (!result.key) return (entrance.password ?? button).focus();
          key = result.key;
          entrance.hidden = true;
          room.hidden = false;
          room.focus();
          await follow();
        };
        chat.onsubmit = async (event) => {
          event.preventDefault();
          const text = chat.text.value;
          // What is written next is the next line.
          chat.reset();
          const answer = await send("/say", { key, text }).catch(() => {});
          notice.textContent = answer?.ok ? "" : "메시지를 보내지 못했습니다. 다시 시도해 주세요.";
          if (!answer?.ok) chat.text.value = [text, chat.text.value].filter(Boolean).join(" ");
          await follow();
        };
        const goAway = () => {
          if (!key) return;
          navigator.sendBeacon(address + "/leave", new URLSearchParams({ key }));
          showEntrance("회의에서 나왔습니다.");
        };
        leave.onclick = goAway;
        addEventListener("pagehide", goAway);
      </script>
    </html>`;
}
