import { prepare } from "./prepare.mjs";

prepare();

const { createServer } = await import("vite");
const port = Number(process.env.PORT ?? 5173);
const options = { server: { port } };

// Without a server of the company's to talk to, the client gets the local one.
if (!process.env.PELLORA_SERVER) {
  const { serve } = await import("./serve.mjs");
  const { url, shell } = await serve({ port: 0 });
  process.env.PELLORA_SERVER = url;
  if (shell) {
    // The Android app offers this server first.
    process.env.VITE_DEFAULT_SERVER_URL ??= `http://127.0.0.1:${port}`;
    const tags = [{ tag: "script", attrs: { src: "/shell.js" }, injectTo: "head-prepend" }];
    options.plugins = [{ name: "native-shell", transformIndexHtml: () => tags }];
    options.server.proxy = { "/shell.js": url };
  }
}
const vite = await createServer(options);
await vite.listen();
vite.printUrls();
