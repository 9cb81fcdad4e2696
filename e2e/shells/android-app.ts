/** Lets a page run in the Android app. */
export const androidApp = { standIn: "android-app" } as const;

/** This server, as the app knows it. */
export const serverId = "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34";

const webClient = `?nativeWeb=1&nativeServerId=${serverId}`;

/** Where the web client begins in the app: with the list of conversations. */
export const home = `/${webClient}`;

export const mailbox = `/mail${webClient}`;

/** A conversation in the web client that the app shows. */
export const generalChannel = `/channels/general${webClient}`;
