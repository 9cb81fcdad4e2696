import { tsImport } from "tsx/esm/api";
import { giveUp } from "./prepare.mjs";

/** Starts the local server for somebody at the keyboard: says who may sign in and prints every fault. */
export async function serve(options) {
  const { createLocalServer } = await tsImport("../local-server/server.ts", import.meta.url);
  try {
    const server = await createLocalServer({
      isLively: true,
      ...options,
      onFault: (fault) => console.error(`\n${fault}`),
    });
    const [one, other] = [...server.company.people.values()].map(({ displayName }) => displayName);
    console.log(`Sign in as ${one} or ${other}, without a password: two browser profiles are two people.`);
    return server;
  } catch (error) {
    if (error.code !== "EADDRINUSE") throw error;
    return giveUp(`Port ${options.port} is taken. Choose another one, for example: PORT=4174 npm start`);
  }
}
