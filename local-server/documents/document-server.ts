/*
 * Runs a small web server on this machine that plays the document editor. A form post to /edit
 * with a session's access token shows the page, and its save button posts the same token to /save,
 * which adds a version. Both find the token among the open documents that documents.ts fills, so a
 * session has to be opened there first.
 */
import type { AddressInfo } from "node:net";
import { serve } from "@hono/node-server";
import { Hono } from "hono";
import { html } from "hono/html";
import { framedSitesOf } from "../core/client-files";
import type { Company } from "../core/company";
import { sayTo } from "../core/say-to";
import { addVersion, documentServerOf } from "./documents";

/** Stands in for the outside document server: a page that shows whose document it is, saves and closes. */
export async function startDocumentServer(company: Company): Promise<void> {
  const documentServer = documentServerOf(company);
  const app = new Hono();
  app.post("/edit", async (http) => {
    const { access_token: token = "" } = await http.req.parseBody();
    // A form field can be absent or a file as well as text; whatever is not a known token finds
    // nothing and gets the 403.
    const open = documentServer.open.get(String(token));
    if (!open) return http.text("This document is not open", 403);
    const { file, permission, userId } = open;
    const reader = company.person(company.user(userId).accountId);
    // The html helper escapes the values put into it, so a file name with < or & shows as text.
    return http.html(html`<!doctype html>
      <title>${file.attachment.fileName}</title>
      <style>
        body { font: 15px system-ui, sans-serif; margin: 0; background: #eef0f4; color: #222; word-break: keep-all; }
        header { background: #fff; padding: 8px 16px; border-bottom: 1px solid #d5d9e2; }
        button { font: inherit; padding: 6px 14px; border: 1px solid #c6ccd8; border-radius: 6px; background: #fff; }
        main { background: #fff; margin: 32px auto; padding: 10%; max-width: 640px; min-height: 60vh; }
      </style>
      <header>
        <button data-message="UI_Close">${sayTo(reader, "닫기", "Close")}</button>
        <button data-message="UI_Share">${sayTo(reader, "공유", "Share")}</button>
        <button id="save" ${permission === "edit" ? "" : "disabled"}>${sayTo(reader, "저장", "Save")}</button>
      </header>
      <main contenteditable="${permission === "edit"}"><h1>${file.attachment.fileName}</h1></main>
      <script>
        for (const button of document.querySelectorAll("[data-message]")) {
          const text = JSON.stringify({ MessageId: button.dataset.message });
          button.onclick = () => parent.postMessage(text, "*");
        }
        save.onclick = () => fetch("/save", { method: "POST", body: new URLSearchParams({ token: "${token}" }) });
      </script>`);
  });
  app.post("/save", async (http) => {
    const { token } = await http.req.parseBody();
    const open = documentServer.open.get(String(token));
    // The disabled button only affects the page, so the permission is checked again here. An
    // unknown token gives undefined, which is not "edit" either.
    if (open?.permission !== "edit") return http.text("This document is not open for editing", 403);
    // The page sends no contents, only its token, so a save adds an entry to the history and
    // leaves the file as it is.
    addVersion(company, open.file, open.userId, null);
    return http.body(null, 204);
  });
  // Port 0 lets the system choose a free port, which is known only once the server listens.
  const server = serve({ fetch: app.fetch, hostname: "127.0.0.1", port: 0 });
  await new Promise((resolve) => server.once("listening", resolve));
  const { port } = server.address() as AddressInfo;
  // Sessions build their action URL from this, so it is set before startup counts as done.
  documentServer.url = `http://127.0.0.1:${port}`;
  framedSitesOf(company).push(documentServer.url);
  company.onClose(() => server.close());
}
