import type { MiddlewareHandler } from "hono";
import * as z from "zod";
import { Refusal } from "../errors";

/** What happens to the next requests to a path. `*` in it stands for one segment or a part of one. */
export const Disturbance = z.object({
  path: z.string().startsWith("/"),
  method: z.string().toUpperCase().optional(),
  times: z.int().positive().default(1),
  /** Holds back the finished answer. */
  delayMs: z.int().min(0).default(0),
  /** Refuses the request with this status; nothing is carried out. */
  status: z.int().min(400).max(599).optional(),
  code: z.string().default("SWITCHED_OFF"),
  message: z.string().default("A development switch failed this request"),
  /** Cuts the connection: before anything is carried out, or when only the answer is missing. */
  cut: z.enum(["request", "answer"]).optional(),
});
export type Disturbance = z.infer<typeof Disturbance>;

function matcher(path: string): RegExp {
  const parts = path.split("*").map((part) => part.replace(/[.+?^${}()|[\]\\]/g, "\\$&"));
  return new RegExp(`^${parts.join("[^/]*")}$`);
}

/** Waiting disturbances, each used up by the requests that it meets. */
export class Disturbances {
  #waiting: { disturbance: Disturbance; pattern: RegExp; left: number }[] = [];

  add(disturbance: z.input<typeof Disturbance>): void {
    const checked = Disturbance.parse(disturbance);
    this.#waiting.push({ disturbance: checked, pattern: matcher(checked.path), left: checked.times });
  }

  clear(): void {
    this.#waiting = [];
  }

  readonly middleware: MiddlewareHandler = async (http, next) => {
    const disturbance = this.#take(http.req.method, http.req.path);
    if (!disturbance) return next();
    const { status, code, message, cut, delayMs } = disturbance;
    if (!cut && status === undefined) await next();
    if (cut === "answer") await next();
    await new Promise((resolve) => setTimeout(resolve, delayMs));
    if (cut) http.env.incoming.socket.destroy();
    if (status !== undefined) throw new Refusal(status, code, message);
  };

  #take(method: string, path: string): Disturbance | undefined {
    const found = this.#waiting.find(
      ({ disturbance, pattern }) =>
        (disturbance.method === undefined || disturbance.method === method) && pattern.test(path),
    );
    if (!found) return undefined;
    found.left--;
    if (found.left === 0) this.#waiting = this.#waiting.filter((one) => one !== found);
    return found.disturbance;
  }
}
