import { findReachableLayer } from "../../ui/modal-layer";

/** Screen readers tell what changes within an element that they know already. */
const introductionMs = 150;
const keptMs = 10_000;

let voice: { host: HTMLElement; lines: HTMLElement } | undefined;

function createVoice() {
  const host = document.createElement("div");
  host.className = "visually-hidden";
  const lines = document.createElement("div");
  lines.setAttribute("aria-live", "polite");
  // Apart from the page's own texts: whoever looks for one of them finds it where it shows.
  host.attachShadow({ mode: "closed" }).append(lines);
  return { host, lines };
}

/** Has screen readers say something as soon as they pause, whatever is open; nothing of it is seen. */
export function speak({ text }: { text: string }): void {
  voice ??= createVoice();
  const { host, lines } = voice;
  const layer = findReachableLayer();
  if (host.parentNode !== layer) {
    lines.replaceChildren();
    layer.append(host);
  }
  setTimeout(() => {
    const line = document.createElement("p");
    line.textContent = text;
    lines.append(line);
    setTimeout(() => line.remove(), keptMs);
  }, introductionMs);
}
