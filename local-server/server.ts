import { randomUUID } from "node:crypto";
import type { AddressInfo } from "node:net";
import { serve, upgradeWebSocket } from "@hono/node-server";
import { type Context, Hono } from "hono";
import { compress } from "hono/compress";
import { getCookie } from "hono/cookie";
import { WebSocket, WebSocketServer } from "ws";
import type { ErrorEnvelope } from "../src/contracts/errors";
import type { AuthMode, Meta } from "../src/contracts/site";
import { type Shell, serveClient, serveShell } from "./core/client-files";
import { Company, type Session } from "./core/company";
import { Refusal } from "./core/errors";
import { realtimeOf } from "./core/realtime";
import { realtimeTicketsOf } from "./core/realtime-tickets";
import type { Route, Served } from "./core/route";
import { sayTo } from "./core/say-to";
import { answerSecurely } from "./core/secure-line";
import type { Subsystem } from "./core/subsystem";
import { Switches } from "./core/switches";
import { entranceOf } from "./sign-in/entrance";
import { openSession, sessionCookie } from "./sign-in/sessions";
import { subsystems as allSubsystems } from "./subsystems";

export interface LocalServerOptions {
  /** 0 takes any free port. */
  port?: number;
  /** The folder of the built client; without one the server answers only the API. */
  clientDirectory?: string;
  /** The native shell that the client is to find itself in; without one it runs in the browser. */
  shell?: Shell | undefined;
  authMode?: AuthMode;
  registration?: Meta["registration"];
  /** The password of everybody, for the sign-ins that ask for one. */
  password?: string;
  /** Lets colleagues do things by themselves, such as answering. */
  isLively?: boolean;
  onFault?: (fault: string) => void;
}

export interface LocalServer {
  /** It also answers over https, under a certificate that nobody vouches for. */
  url: string;
  company: Company;
  switches: Switches;
  /** Every mistake that the server met: answers, events and frames that break their records, and crashes. */
  faults: string[];
  /** Signs in the person of this name and gives the cookie that says so. */
  signIn(name: string): { name: string; value: string };
  close(): Promise<void>;
}

// Fixed words before parameters, so that `/channels/browse` is not taken for a channel's id.
function byPrecision(one: Route, other: Route): number {
  const rank = (path: string) => path.replaceAll(":", "\uffff");
  return rank(one.path) < rank(other.path) ? -1 : 1;
}

function isLoopback(host: string | undefined): boolean {
  return /^(localhost|127\.0\.0\.1|\[::1\])(:\d+)?$/.test(host ?? "");
}

/** Founds a company in which every subsystem finds what it needs. */
async function foundCompany(
  subsystems: readonly Subsystem[],
  options: LocalServerOptions,
  onFault: Company["onFault"],
): Promise<Company> {
  const { authMode = "development", registration, password = "haeon-2026", isLively = false } = options;
  const company = new Company(isLively, onFault);
  for (const subsystem of subsystems) subsystem.seed?.(company);
  for (const person of company.people.values()) person.password = password;
  Object.assign(entranceOf(company), { authMode, ...(registration && { registration }) });
  for (const subsystem of subsystems) await subsystem.start?.(company);
  return company;
}

/** Everything that the server answers, in the order in which it looks. */
function buildApp(
  subsystems: readonly Subsystem[],
  company: Company,
  switches: Switches,
  { clientDirectory, shell }: LocalServerOptions,
): Hono<Served> {
  const app = new Hono<Served>();
  const sessionOf = (http: Context): Session | undefined =>
    company.sessions.get(getCookie(http, sessionCookie) ?? "");

  app.onError((error, http) => {
    const refusal = error instanceof Refusal ? error : new Refusal(500, "INTERNAL_ERROR", error.message);
    // Whoever goes away in the middle of an upload has made no mistake.
    const hasLeft = http.env.incoming.socket.destroyed;
    if (refusal !== error && !hasLeft) company.onFault(`${http.req.method} ${http.req.path}\n${error.stack}`);
    const { status, code, message: korean, english } = refusal;
    const reader = company.people.get(sessionOf(http)?.accountId ?? "");
    const message = reader ? sayTo(reader, korean, english) : korean;
    const envelope: ErrorEnvelope = { error: { code, message, requestId: randomUUID() } };
    return Response.json(envelope, { status });
  });
  app.use("*", async (http, next) => {
    // Whoever asks needs no password here, so no other site may, even under a name that it points at this machine.
    const origin = http.req.header("origin");
    if (!isLoopback(http.req.header("host")) || (origin && !isLoopback(origin.replace(/^https?:\/\//, "")))) {
      throw new Refusal(403, "FORBIDDEN", "Only pages of this machine may ask");
    }
    await next();
    http.header("x-content-type-options", "nosniff");
  });
  switches.serve(app);
  app.use("*", (http, next) => switches.disturbRequest(http, next));
  app.get(
    "/api/v1/realtime",
    upgradeWebSocket((http) => {
      const ticketHolder = realtimeTicketsOf(company).redeem(http.req.header("sec-websocket-protocol"));
      const session = ticketHolder ?? sessionOf(http);
      if (!session) throw new Refusal(401, "UNAUTHENTICATED", "Sign in first");
      return {
        onOpen(_, { raw }) {
          if (raw instanceof WebSocket) {
            realtimeOf(company).connect(raw, session, http.req.query("client_instance_id") ?? randomUUID());
          }
        },
      };
    }),
  );
  app.use("*", compress());
  for (const { method, path, run } of subsystems.flatMap(({ routes }) => routes).toSorted(byPrecision)) {
    app.on(method, `/api/v1${path}`, async (http) => {
      const session = sessionOf(http);
      const tell = (status: number) => {
        const request = { method, path, parameters: http.req.param(), status };
        for (const subsystem of subsystems) subsystem.onRequest?.(company, session, request);
      };
      try {
        const answer = await run(http, company, session);
        tell(answer.status);
        return answer;
      } catch (error) {
        tell(error instanceof Refusal ? error.status : 500);
        throw error;
      }
    });
  }
  app.all("/api/*", (http) => {
    company.onFault(`${http.req.method} ${http.req.path} has no route`);
    throw new Refusal(404, "NOT_FOUND", "There is no such address");
  });
  if (shell) serveShell(app, shell);
  if (clientDirectory) serveClient(app, clientDirectory, company);
  return app;
}

/** Starts the server that stands in for the company's, with a company in memory. */
export async function createLocalServer(
  options: LocalServerOptions = {},
  subsystems: readonly Subsystem[] = allSubsystems,
): Promise<LocalServer> {
  const faults: string[] = [];
  const company = await foundCompany(subsystems, options, (fault) => {
    const text = fault instanceof Error ? (fault.stack ?? fault.message) : String(fault);
    faults.push(text);
    options.onFault?.(text);
  });
  const deeds = Object.fromEntries(subsystems.flatMap(({ deeds = {} }) => Object.entries(deeds)));
  const switches = new Switches(company, deeds);
  const server = serve({
    fetch: buildApp(subsystems, company, switches, options).fetch,
    hostname: "127.0.0.1",
    port: options.port ?? 0,
    websocket: { server: new WebSocketServer({ noServer: true }) },
  });
  const cutOff = answerSecurely(server);
  await new Promise<void>((resolve, reject) => {
    server.once("listening", resolve);
    server.once("error", reject);
  });
  const { port } = server.address() as AddressInfo;

  return {
    url: `http://127.0.0.1:${port}`,
    company,
    switches,
    faults,
    signIn: (name) => ({
      name: sessionCookie,
      value: openSession(company, company.personNamed(name).accountId, "").token,
    }),
    async close() {
      company.close();
      const closed = new Promise((resolve) => server.close(resolve));
      cutOff();
      await closed;
    },
  };
}
