/*
 * Draws a page from the libraries alone, as a floor for the client's downloads. Each name in the
 * store becomes a paragraph with that name as its id, which the measurement waits for.
 */
import { createElement } from "react";
import { createRoot } from "react-dom/client";
import * as z from "zod/mini";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";

const Shown = z.object({ names: z.array(z.string()), since: z.optional(z.iso.datetime()) });
const store = createStore(() => Shown.parse({ names: ["sign-in"] }));

function Page() {
  return useStore(store).names.map((id) => createElement("p", { key: id, id }));
}

const root = document.getElementById("root");
if (root) createRoot(root).render(createElement(Page));

// What the client, too, fetches only to show a conversation
setTimeout(async () => {
  // A dynamic import gets a chunk of its own, so sign-in can show without it.
  const { default: MarkdownIt } = await import("markdown-it");
  const name = new MarkdownIt().renderInline("conversation");
  store.setState(({ names }) => ({ names: [...names, name] }));
}, 500);
