import type { Context, Hono, Next } from "hono";
import * as z from "zod/mini";
import { Count, checked, integer, PositiveInteger } from "../../src/contracts/fields";
import { RealtimeEvent } from "../../src/contracts/realtime";
import type { Company, Happening } from "./company";
import { ContractFault, Refusal } from "./errors";
import { realtimeOf } from "./realtime";
import { readBody, type Served, streamType } from "./route";
import type { Subsystem } from "./subsystem";

/** What happens to the next requests to a path, in which `*` stands for anything but a slash. */
const Disturbance = z.object({
  path: checked(z.string(), z.startsWith("/")),
  method: z.optional(checked(z.string(), z.toUpperCase())),
  times: z._default(PositiveInteger, 1),
  /** Holds the answer back when it is ready, or says how long a stream that is cut off may run. */
  delayMs: z._default(Count, 0),
  /** Refuses the request with this status: nothing is carried out. */
  status: z.optional(integer(400, 599)),
  code: z._default(z.string(), "SWITCHED_OFF"),
  message: z._default(z.string(), "A development switch failed this request"),
  /** Cuts the connection: before anything is carried out, or afterwards, so that only the answer is lost. */
  cut: z.optional(z.enum(["request", "answer"])),
});

interface Waiting {
  disturbance: z.output<typeof Disturbance>;
  pattern: RegExp;
  left: number;
  released?: Promise<void>;
}

/** Who does what; each deed has details of its own besides. */
const Act = z.looseObject({ person: z.string(), does: z.string() });

/** The development switches: they make happen what otherwise seldom does. */
export class Switches {
  readonly #company: Company;
  readonly #deeds: NonNullable<Subsystem["deeds"]>;
  readonly #waiting = new Set<Waiting>();

  constructor(company: Company, deeds: NonNullable<Subsystem["deeds"]>) {
    this.#company = company;
    this.#deeds = deeds;
  }

  /** Delays, fails or cuts off the next requests to a path. */
  disturb(disturbance: z.input<typeof Disturbance>): void {
    this.#await(disturbance);
  }

  /** Holds back the answer to the next request to a path, until somebody calls the function that this gives. */
  hold(disturbance: z.input<typeof Disturbance>): () => void {
    let release = () => {};
    const released = new Promise<void>((resolve) => {
      release = resolve;
    });
    const waiting = this.#await(disturbance, released);
    return () => {
      this.#waiting.delete(waiting);
      release();
    };
  }

  #await(disturbance: z.input<typeof Disturbance>, released?: Promise<void>): Waiting {
    const asked = Disturbance.parse(disturbance);
    const parts = asked.path.split("*").map((part) => part.replace(/[.+?^${}()|[\]\\]/g, "\\$&"));
    const pattern = new RegExp(`^${parts.join("[^/]*")}$`);
    const waiting = { disturbance: asked, pattern, left: asked.times, released };
    this.#waiting.add(waiting);
    return waiting;
  }

  /** Closes one person's or everybody's sockets with a code, or cuts them off without one. */
  closeSockets({ code, person }: { code?: number; person?: string } = {}): void {
    const accountId = this.#accountOf(person);
    realtimeOf(this.#company).close(({ session }) => !accountId || session.accountId === accountId, code);
  }

  /** Sends any event to one person or to everybody. */
  send(event: Happening, person?: string): void {
    realtimeOf(this.#company).emit(event, this.#accountOf(person));
  }

  /** Makes a colleague do something now. */
  act({ person, does, ...details }: z.input<typeof Act>): void {
    const deed = this.#deeds[does];
    if (!deed) throw new ContractFault(`Nobody can "${does}", only ${Object.keys(this.#deeds).join(", ")}`);
    deed(this.#company, this.#company.personNamed(person), details);
  }

  #accountOf(person: string | undefined): string | undefined {
    return person === undefined ? undefined : this.#company.personNamed(person).accountId;
  }

  async disturbRequest(http: Context<Served>, next: Next): Promise<Response | undefined> {
    const waiting = [...this.#waiting].find(
      ({ disturbance: { method }, pattern }) =>
        (method === undefined || method === http.req.method) && pattern.test(http.req.path),
    );
    if (!waiting) {
      await next();
      return;
    }
    waiting.left--;
    if (waiting.left === 0) this.#waiting.delete(waiting);

    const { status, code, message, cut, delayMs } = waiting.disturbance;
    const { socket } = http.env.incoming;
    if (status === undefined && cut !== "request") await next();
    if (cut === "answer" && http.res.headers.get("content-type") === streamType) {
      setTimeout(() => socket.destroy(), delayMs);
      return;
    }
    await new Promise((resolve) => setTimeout(resolve, delayMs));
    await waiting.released;
    if (cut) socket.destroy();
    if (status !== undefined) throw new Refusal(status, code, message);
    // Nobody hears it, but every request has to come to an end.
    if (cut === "request") return http.body(null);
  }

  /** Puts the switches within reach of a browser's console: `fetch("/switches/…", { method: "POST", body })`. */
  serve(app: Hono<Served>): void {
    const person = z.optional(z.string());
    app.post("/switches/disturb", async (http) => {
      this.disturb(await readBody(http, Disturbance));
      return http.body(null, 204);
    });
    app.post("/switches/close-sockets", async (http) => {
      this.closeSockets(await readBody(http, z.object({ code: z.optional(z.int()), person })));
      return http.body(null, 204);
    });
    app.post("/switches/act", async (http) => {
      this.act(await readBody(http, Act));
      return http.body(null, 204);
    });
    app.post("/switches/send", async (http) => {
      const request = await readBody(http, z.object({ event: RealtimeEvent, person }));
      this.send(request.event, request.person);
      return http.body(null, 204);
    });
  }
}
