import type { Feature } from "../feature";
import { startConnection } from "./start-connection";

/** What keeps an open team true to the server. */
export const live: Feature = { start: startConnection, later: () => import("./later") };
