import { giveUp, prepare } from "./prepare.mjs";

prepare();

const { build } = await import("vite");
const { serve } = await import("./serve.mjs");

try {
  await build({ logLevel: "warn" });
} catch (error) {
  giveUp(`${error.message}\nThe client could not be built; the lines above say why.`);
}
const { url } = await serve({ port: Number(process.env.PORT ?? 4173), clientDirectory: "dist" });
console.log(`Pellora runs at ${url}`);
