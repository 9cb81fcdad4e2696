/*
 * Runs a small made-up subsystem behind the regular ones to check what the core gives to each:
 * settings, streamed answers, deeds and the development switches. Every test gets a new server, so
 * kept settings and recorded faults do not carry over. Requests go over real HTTP through `ask`,
 * while the switches and the company are reached directly on the server object.
 */
import { randomUUID } from "node:crypto";
import { afterEach, beforeEach, expect, test } from "vitest";
import * as z from "zod/mini";
import { checked } from "../../src/contracts/fields";
import { createLocalServer, type LocalServer } from "../server";
import { subsystems } from "../subsystems";
import { route } from "./route";
import { companySettings } from "./settings";
import { deed, type Subsystem } from "./subsystem";

const Ring = z.object({ loudness: checked(z.int(), z.maximum(10)) });

/**
 * The record has `codeConfigured` but no `code`, so a code that is sent in only sets the flag and
 * is dropped.
 */
const settings = companySettings({
  path: "/admin/bell",
  record: z.object({ loudness: z.int(), codeConfigured: z.boolean(), revision: z.int() }),
  method: "PUT",
  change: z.object({ loudness: z.int(), code: z.optional(z.nullable(z.string())), revision: z.int() }),
  initial: { loudness: 3, codeConfigured: false },
});

/**
 * Does nothing until a stream of rings reaches its wait and puts the function that ends it here.
 */
let goOn = () => {};

/** What a new subsystem can look like. */
const bell: Subsystem = {
  routes: [
    ...settings.routes,
    route("GET", "/bell/rings", (call) =>
      call.stream(
        Ring,
        (async function* () {
          yield { loudness: settings.of(call.company).loudness };
          await new Promise<void>((resolve) => {
            goOn = resolve;
          });
          // One above the maximum of `Ring`, so this event fails its check while the stream is
          // already running.
          yield { loudness: 11 };
        })(),
      ),
    ),
  ],
  deeds: {
    ring: deed(z.object({ at: z.string() }), (company, _, { at }) =>
      company.tell(company.userNamed("haeon", at), { type: "call.changed", callId: randomUUID() }),
    ),
  },
};

let server: LocalServer;

beforeEach(async () => {
  server = await createLocalServer({}, [...subsystems, bell]);
});

afterEach(() => server.close());

/**
 * Signs the person in for each request; with a change it sends a PUT, without one a GET.
 */
function ask(name: string, path: string, change?: object): Promise<Response> {
  const cookie = server.signIn(name);
  return fetch(`${server.url}/api/v1${path}`, {
    headers: { cookie: `${cookie.name}=${cookie.value}` },
    ...(change && { method: "PUT", body: JSON.stringify(change) }),
  });
}

test("keeps settings that administrators save, but no secret and no change of an old state", async () => {
  const save = async (change: object) => {
    const answer = await ask("김서연", "/admin/bell", change);
    return answer.ok ? answer.json() : answer.status;
  };
  expect(await (await ask("김서연", "/admin/bell")).json()).toEqual({
    loudness: 3,
    codeConfigured: false,
    revision: 0,
  });
  const saved = { loudness: 5, codeConfigured: true, revision: 1 };
  expect(await save({ loudness: 5, code: "1234", revision: 0 })).toEqual(saved);
  // The first save raised the revision to 1, so a change based on 0 is refused.
  expect(await save({ loudness: 6, revision: 0 })).toBe(409);
  // Neither the refused loudness of 6 nor the code itself has been kept.
  expect(settings.of(server.company)).toEqual(saved);
  // Leaving the code out keeps the flag, and this save brings the revision to 2, which the next
  // one has to name.
  expect(await save({ loudness: 5, revision: 1 })).toMatchObject({ codeConfigured: true });
  expect(await save({ loudness: 5, code: null, revision: 2 })).toMatchObject({ codeConfigured: false });
  expect((await ask("박민준", "/admin/bell")).status).toBe(403);
});

test("streams events as they come, and is loud about one that breaks its record", async () => {
  const { body, headers } = await ask("박민준", "/bell/rings");
  expect(headers.get("content-type")).toBe("application/x-ndjson");
  const reader = body?.pipeThrough(new TextDecoderStream()).getReader();
  expect(await reader?.read()).toMatchObject({ value: '{"loudness":3}\n' });
  goOn();
  // The status went out with the first line, so the client just sees the stream end; only the
  // server's faults tell why.
  expect(await reader?.read()).toMatchObject({ done: true });
  expect(server.faults).toEqual([expect.stringContaining("does not match its record")]);
});

test("cuts a stream off in the middle when told to", async () => {
  // A stream is not held back: its connection is destroyed 200 ms after the answer began. `goOn`
  // is not called here, so the first ring arrives and the next read fails.
  server.switches.disturb({ path: "/api/v1/bell/rings", cut: "answer", delayMs: 200 });
  const reader = (await ask("박민준", "/bell/rings")).body?.getReader();
  expect(await reader?.read()).toMatchObject({ done: false });
  await expect(reader?.read()).rejects.toThrow(TypeError);
  expect(server.faults).toEqual([]);
});

test("has colleagues do what the subsystem lets them, and tells only the one concerned", () => {
  const heard: unknown[] = [];
  server.company.listen(({ type }, accountIds) => heard.push([type, ...accountIds]));
  server.switches.act({ person: "박민준", does: "ring", at: "김서연" });
  // The account of the one who is rung, not of the one who rings.
  expect(heard).toEqual([["call.changed", "account-seoyeon"]]);
  expect(() => server.switches.act({ person: "박민준", does: "fly" })).toThrow(
    /Nobody can "fly", only .*ring/,
  );
});
