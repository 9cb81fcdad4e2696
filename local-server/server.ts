import { randomUUID } from "node:crypto";
import type { AddressInfo } from "node:net";
import { serve, upgradeWebSocket } from "@hono/node-server";
import { type Context, Hono } from "hono";
import { compress } from "hono/compress";
import { getCookie } from "hono/cookie";
import { WebSocket, WebSocketServer } from "ws";
import { Refusal } from "./errors";
import { serveClient } from "./http/client-files";
import type { Route } from "./http/route";
import { Disturbances } from "./http/switches";
import { Realtime } from "./realtime";
import { activityRoutes } from "./routes/activities";
import { aiRoutes } from "./routes/ai";
import { conversationRoutes } from "./routes/conversations";
import { documentRoutes } from "./routes/documents";
import { messageRoutes } from "./routes/messages";
import { sessionRoutes } from "./routes/session";
import { slashCommandRoutes } from "./routes/slash-commands";
import { teamRoutes } from "./routes/teams";
import { seedCompany } from "./seed/company";
import type { Company } from "./state/company";
import { openSession, type Session, sessionCookie } from "./state/sessions";

export interface LocalServerOptions {
  /** 0 takes any free port. */
  port?: number;
  /** The folder of the built client; without one the server answers only the API. */
  clientDirectory?: string;
  onFault?: (fault: string) => void;
}

export interface LocalServer {
  url: string;
  company: Company;
  realtime: Realtime;
  disturbances: Disturbances;
  /** Every mistake that the server met: answers, events and frames that break their records, and crashes. */
  faults: string[];
  /** Signs a person in by their account id and gives the value of the session cookie. */
  signIn(accountId: string): string;
  close(): Promise<void>;
}

const routes: Route[] = [
  ...sessionRoutes,
  ...teamRoutes,
  ...conversationRoutes,
  ...messageRoutes,
  ...activityRoutes,
  ...slashCommandRoutes,
  ...documentRoutes,
  ...aiRoutes,
];

// Fixed words before parameters, so that `/channels/browse` is not taken for a channel's id.
function byPrecision(one: Route, other: Route): number {
  const rank = (path: string) => path.replaceAll(":", "\uffff");
  return rank(one.path) < rank(other.path) ? -1 : 1;
}

function isLoopback(host: string | undefined): boolean {
  return /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host ?? "");
}

/** Starts the server that stands in for the company's, with a company in memory. */
export async function createLocalServer(options: LocalServerOptions = {}): Promise<LocalServer> {
  const company = seedCompany();
  const faults: string[] = [];
  const report = (fault: unknown) => {
    const text = fault instanceof Error ? (fault.stack ?? fault.message) : String(fault);
    faults.push(text);
    options.onFault?.(text);
  };
  const realtime = new Realtime(company, report);
  const disturbances = new Disturbances();
  const sessionOf = (http: Context): Session | undefined =>
    company.sessions.get(getCookie(http, sessionCookie) ?? "");

  const app = new Hono();
  app.onError((error, http) => {
    const refusal = error instanceof Refusal ? error : new Refusal(500, "INTERNAL_ERROR", error.message);
    if (refusal !== error) report(`${http.req.method} ${http.req.path}\n${error.stack}`);
    const { status, code, message } = refusal;
    return Response.json({ error: { code, message, requestId: randomUUID() } }, { status });
  });
  app.use("*", async (http, next) => {
    // Other sites must not reach this server through a name that they point at this machine.
    if (!isLoopback(http.req.header("host")))
      throw new Refusal(403, "FORBIDDEN", "Only this machine may ask");
    await next();
    http.header("x-content-type-options", "nosniff");
  });
  app.use("*", disturbances.middleware);
  app.get(
    "/api/v1/realtime",
    upgradeWebSocket((http) => {
      const session = sessionOf(http);
      if (!session) throw new Refusal(401, "UNAUTHENTICATED", "Sign in first");
      return {
        onOpen(_, { raw }) {
          if (raw instanceof WebSocket) {
            realtime.connect(raw, session, http.req.query("client_instance_id") ?? randomUUID());
          }
        },
      };
    }),
  );
  app.use("*", compress());
  for (const { method, path, run } of routes.toSorted(byPrecision)) {
    app.on(method, `/api/v1${path}`, async (http) => run(http, { company, realtime }, sessionOf(http)));
  }
  app.all("/api/*", (http) => {
    report(`${http.req.method} ${http.req.path} has no route`);
    throw new Refusal(404, "NOT_FOUND", "There is no such address");
  });
  if (options.clientDirectory) serveClient(app, options.clientDirectory);

  const sockets = new WebSocketServer({ noServer: true });
  const server = serve({
    fetch: app.fetch,
    hostname: "127.0.0.1",
    port: options.port ?? 0,
    websocket: { server: sockets },
  });
  await new Promise<void>((resolve, reject) => {
    server.once("listening", resolve);
    server.once("error", reject);
  });
  const { port } = server.address() as AddressInfo;

  return {
    url: `http://127.0.0.1:${port}`,
    company,
    realtime,
    disturbances,
    faults,
    signIn: (accountId) => openSession(company, accountId, "").token,
    async close() {
      company.close();
      realtime.close(() => true);
      await new Promise((resolve) => server.close(resolve));
    },
  };
}
