import type { HttpBindings } from "@hono/node-server";
import type { Context } from "hono";
import { stream } from "hono/streaming";
import type { ParamKeys } from "hono/types";
import * as z from "zod/mini";
import type { WorkspaceRole } from "../../src/contracts/people";
import type { Company, Person, Session, TeamUser } from "./company";
import { describeProblem } from "./describe-problem";
import { ContractFault, forbidden, found, Refusal } from "./errors";
import type { FileContent } from "./files";

// Without a language, all of zod's own objections read alike.
z.config(z.locales.en());

/** One line of JSON after the other. */
export const streamType = "application/x-ndjson";

type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

type PathParam<Path extends string> = ParamKeys<Path> & string;

/** The environment of a request that Node.js serves. */
export interface Served {
  Bindings: HttpBindings;
}

interface NamedFile extends FileContent {
  fileName?: string;
}

/** One request on its way through a route. What comes in and what goes out is checked against a record. */
export class OpenCall<Param extends string = never> {
  constructor(
    readonly http: Context,
    readonly company: Company,
    readonly session: Session | undefined,
  ) {}

  param(name: Param): string {
    const value = this.http.req.param(name);
    if (value === undefined) throw new ContractFault(`The path has no ":${name}"`);
    return value;
  }

  /** The one among these whose id the path names. */
  pick<Item extends { id: string }>(items: Iterable<Item>, name: Param): Item {
    const id = this.param(name);
    return found(
      [...items].find((item) => item.id === id),
      name.replace(/Id$/, ""),
    );
  }

  body<Schema extends z.core.$ZodType>(schema: Schema): Promise<z.output<Schema>> {
    return readBody(this.http, schema);
  }

  query<Schema extends z.core.$ZodType>(schema: Schema): z.output<Schema> {
    return checkRequest(schema, this.http.req.query());
  }

  /** The file that the request carries as its body. */
  async upload(maxMegabytes: number): Promise<Required<NamedFile>> {
    const { req } = this.http;
    const bytes = new Uint8Array(await req.arrayBuffer());
    if (bytes.byteLength === 0) throw new Refusal(400, "FILE_EMPTY", "빈 파일입니다.", "The file is empty.");
    if (bytes.byteLength > maxMegabytes * 2 ** 20)
      throw new Refusal(413, "FILE_TOO_LARGE", "파일이 너무 큽니다.", "The file is too large.");
    return {
      fileName: decodeURIComponent(req.header("x-file-name") ?? ""),
      contentType: req.header("x-file-content-type") ?? "",
      bytes,
    };
  }

  answer<Schema extends z.core.$ZodType>(schema: Schema, value: z.input<Schema>): Response {
    return this.http.json(checkAnswer(schema, value));
  }

  /** Answers with a line of JSON for each event of a generator, as soon as there is one. */
  stream<Schema extends z.core.$ZodType>(schema: Schema, events: AsyncIterable<z.input<Schema>>): Response {
    this.http.header("content-type", streamType);
    this.http.header("cache-control", "no-store");
    return stream(
      this.http,
      async (lines) => {
        for await (const event of events) {
          if (lines.aborted) return;
          await lines.writeln(JSON.stringify(checkAnswer(schema, event)));
        }
      },
      async (fault) => this.company.onFault(fault),
    );
  }

  /** A stored file as it is. What could carry a script is shut into a sandbox of its own. */
  file(
    { bytes, contentType, fileName }: NamedFile,
    disposition: "inline" | "attachment" = "inline",
  ): Response {
    const isDocument = /html|xml/.test(contentType);
    return new Response(bytes, {
      headers: {
        "content-type": /^text\/[^;]+$/.test(contentType) ? `${contentType}; charset=utf-8` : contentType,
        "cache-control": "private, no-cache",
        ...(fileName && {
          "content-disposition": `${disposition}; filename*=UTF-8''${encodeURIComponent(fileName)}`,
        }),
        ...(isDocument && {
          "content-security-policy": "sandbox; default-src 'none'; style-src 'unsafe-inline'",
        }),
      },
    });
  }

  /** An answer whose body nobody reads. */
  done(): Response {
    return this.http.body(null, 204);
  }
}

const roles: readonly WorkspaceRole[] = ["member", "workspace_admin", "system_admin"];

export class Call<Param extends string = never> extends OpenCall<Param> {
  constructor(
    http: Context,
    company: Company,
    override readonly session: Session,
  ) {
    super(http, company, session);
  }

  get person(): Person {
    return this.company.person(this.session.accountId);
  }

  /** Who is asking, as a user of the team that the session is bound to. */
  get user(): TeamUser {
    return this.company.currentUser(this.session);
  }

  /** Refuses everybody whose role in the team is a lower one. */
  needRole(role: WorkspaceRole): void {
    if (roles.indexOf(this.user.role) < roles.indexOf(role))
      throw forbidden("관리자만 할 수 있습니다.", "Only administrators may do this.");
  }
}

function checkRequest<Schema extends z.core.$ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  const result = z.safeParse(schema, value);
  if (result.success) return result.data;
  const { korean, english } = describeProblem(result.error.issues[0]);
  throw new Refusal(400, "INVALID_REQUEST", korean, english);
}

function checkAnswer<Schema extends z.core.$ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  const result = z.safeParse(schema, value);
  if (result.success) return result.data;
  throw new ContractFault(`The answer does not match its record:\n${z.prettifyError(result.error)}`);
}

export async function readBody<Schema extends z.core.$ZodType>(
  http: Context,
  schema: Schema,
): Promise<z.output<Schema>> {
  let value: unknown;
  try {
    value = await http.req.json();
  } catch {
    throw new Refusal(400, "INVALID_JSON", "The request body is not JSON");
  }
  return checkRequest(schema, value);
}

export interface Route {
  method: Method;
  path: string;
  run(http: Context, company: Company, session: Session | undefined): Response | Promise<Response>;
}

/** A route under `/api/v1` for people who are signed in. */
export function route<Path extends string>(
  method: Method,
  path: Path,
  handle: (call: Call<PathParam<Path>>) => Response | Promise<Response>,
): Route {
  return {
    method,
    path,
    run(http, company, session) {
      if (!session) throw new Refusal(401, "UNAUTHENTICATED", "Sign in first");
      return handle(new Call<PathParam<Path>>(http, company, session));
    },
  };
}

/** A route under `/api/v1` for system administrators. */
export function adminRoute<Path extends string>(
  method: Method,
  path: Path,
  handle: (call: Call<PathParam<Path>>) => Response | Promise<Response>,
): Route {
  return route(method, path, (call) => {
    call.needRole("system_admin");
    return handle(call);
  });
}

/** A route under `/api/v1` that answers everybody. */
export function openRoute<Path extends string>(
  method: Method,
  path: Path,
  handle: (call: OpenCall<PathParam<Path>>) => Response | Promise<Response>,
): Route {
  return {
    method,
    path,
    run: (http, company, session) => handle(new OpenCall<PathParam<Path>>(http, company, session)),
  };
}
