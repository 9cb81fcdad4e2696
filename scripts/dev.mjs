import { prepare } from "./prepare.mjs";

prepare();

const { createServer } = await import("vite");

// Without a server of the company's to talk to, the client gets the local one.
if (!process.env.PELLORA_SERVER) {
  const { serve } = await import("./serve.mjs");
  process.env.PELLORA_SERVER = (await serve({ port: 0 })).url;
}
const vite = await createServer({ server: { port: Number(process.env.PORT ?? 5173) } });
await vite.listen();
vite.printUrls();
