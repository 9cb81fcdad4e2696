import { html } from "hono/html";
import type { Meeting } from "./meeting";

/** The page of a room. Who enters stands in the fragment of its address. */
export function drawRoom({ roomId, title }: Meeting, isHost: boolean) {
  return html`<!doctype html>
    <html lang="ko">
      <meta name="viewport" content="width=device-width" />
      <title>${title}</title>
      <style>
        body { font: 15px/1.5 Pretendard, system-ui, sans-serif; margin: 0; background: #11151b; color: #e8ebf0; }
        main { box-sizing: border-box; display: grid; grid-template-columns: minmax(0, 1fr); align-content: center; gap: 16px; max-width: 640px; min-height: 100dvh; margin: 0 auto; padding: 24px; }
        h1, p, ul { margin: 0; padding: 0; }
        h1 { font-size: 24px; text-align: center; }
        form { display: flex; justify-content: center; gap: 8px; }
        form[hidden], #notice:empty { display: none; }
        input, button { font: inherit; min-height: 44px; padding: 0 16px; border: 1px solid #4a5260; border-radius: 8px; }
        input { flex: 1; min-width: 0; max-width: 320px; background: #1b212a; color: inherit; }
        button { border: 0; background: #2f6fe0; color: #fff; font-weight: 600; }
        #notice, #room > p { text-align: center; }
        #people { display: flex; flex-wrap: wrap; gap: 12px; list-style: none; }
        #people li { display: grid; flex: 1 1 180px; place-items: end start; min-height: 180px; padding: 12px; border-radius: 12px; background: #232a35; box-sizing: border-box; }
        #lines { margin: 16px 0; list-style: none; }
        #chat input { max-width: none; }
        #room > p { margin-top: 24px; }
        #leave { border-radius: 22px; background: #c9353f; }
      </style>
      <main>
        <h1>${title}</h1>
        <form id="entrance">
          ${isHost ? "" : html`<input name="password" type="password" aria-label="비밀번호" placeholder="비밀번호" />`}
          <button>${isHost ? "회의 시작" : "입장"}</button>
        </form>
        <p id="notice" role="alert"></p>
        <section id="room" hidden>
          <ul id="people"></ul>
          <ul id="lines"></ul>
          <form id="chat"><input name="text" aria-label="채팅" /> <button>보내기</button></form>
          <p><button id="leave">나가기</button></p>
        </section>
      </main>
      <script>
        const given = new URLSearchParams(location.hash.slice(1));
        const address = "/rooms/${roomId}";
        const send = (path, fields) => fetch(address + path, { method: "POST", body: new URLSearchParams(fields) });
        const list = (element, texts) => element.replaceChildren(...texts.map((text) => {
          const item = document.createElement("li");
          item.textContent = text;
          return item;
        }));
        let key;
        const showEntrance = (text) => {
          key = undefined;
          room.hidden = true;
          entrance.hidden = false;
          notice.textContent = text;
        };
        const follow = async () => {
          const answer = key && (await fetch(address + "?" + new URLSearchParams({ key })).catch(() => {}));
          if (!answer) return;
          if (answer.status === 404) showEntrance("연결이 끊겼습니다. 다시 들어와 주세요.");
          if (!answer.ok) return;
          const { people: names, lines: said } = await answer.json();
          list(people, names);
          list(lines, said.map(({ name, text }) => name + ": " + text));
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
          if (!result.key) return;
          key = result.key;
          entrance.hidden = true;
          room.hidden = false;
          await follow();
        };
        chat.onsubmit = async (event) => {
          event.preventDefault();
          const text = chat.text.value;
          // What is written next is the next line.
          chat.reset();
          const answer = await send("/say", { key, text }).catch(() => {});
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
