/*
 * Starts the local server from command line options and tells the user which accounts work. The
 * options are checked first, then the TypeScript server is loaded through tsx, and the sign-in
 * hint is printed only once the server exists. Expected failures end in `giveUp` with one message;
 * others are thrown on.
 */
import { parseArgs } from "node:util";
import { tsImport } from "tsx/esm/api";
import { giveUp } from "./prepare.mjs";

const everyWayIn = { localLoginEnabled: true, localSignupEnabled: true, invitationSignupEnabled: true };

/** Who may sign in, by how people do here. */
const ways = {
  development: (one, other) => `Sign in as ${one.displayName} or ${other.displayName}, without a password.`,
  ldap: (one, other) => `Sign in as ${one.username} or ${other.username}, with the password ${one.password}.`,
  oidc: (one, other) =>
    `Single sign-on is ${one.displayName}; ${other.email} has the password ${other.password}.`,
};

/**
 * `parseArgs` throws on an unknown option or a missing value, which becomes a message here.
 */
function parseOptions(options) {
  try {
    return parseArgs({ options }).values;
  } catch (error) {
    return giveUp(`${error.message}\nREADME.md names all settings.`);
  }
}

function readArguments() {
  const options = { auth: { type: "string" }, shell: { type: "string" } };
  const { auth = "development", shell } = parseOptions(options);
  // `Object.hasOwn` also refuses inherited names such as `toString`, which `in` would accept.
  if (!Object.hasOwn(ways, auth)) {
    giveUp(`There is no sign-in "${auth}"; choose one of ${Object.keys(ways).join(", ")}.`);
  }
  // `undefined` is allowed because the option may be left out.
  if (![undefined, "desktop", "android"].includes(shell)) {
    giveUp(`There is no shell "${shell}"; choose desktop or android.`);
  }
  return { authMode: auth, shell };
}

function sayWhoMaySignIn({ company: { people } }, authMode, shell) {
  const [one, other] = people.values();
  // The app has sign-ins of its own, and all of them ask for a password.
  const way = shell === "android" && authMode === "development" ? "ldap" : authMode;
  // With `--shell android` and the default sign-in, the hint is that of `ldap`, with username and
  // password; the server itself still gets `development`.
  console.log(`${ways[way](one, other)} Two browser profiles are two people.`);
}

/** Starts the local server for somebody at the keyboard: says who may sign in and prints every fault. */
export async function serve(options) {
  const { authMode, shell } = readArguments();
  const { createLocalServer } = await tsImport("../local-server/server.ts", import.meta.url);
  try {
    const server = await createLocalServer({
      ...options,
      authMode,
      shell,
      ...(authMode !== "development" && { registration: everyWayIn }),
      isLively: true,
      onFault: (fault) => console.error(`\n${fault}`),
    });
    sayWhoMaySignIn(server, authMode, shell);
    return { ...server, shell };
  } catch (error) {
    // Only a taken port has a remedy to offer; any other error keeps its stack.
    if (error.code !== "EADDRINUSE") throw error;
    return giveUp(`Port ${options.port} is taken. Choose another one, for example: PORT=4174 npm start`);
  }
}
