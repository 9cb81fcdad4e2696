import type { HttpBindings } from "@hono/node-server";
import type { Context } from "hono";
import type { ParamKeys } from "hono/types";
import * as z from "zod";
import { ContractFault, Refusal } from "../errors";
import type { Realtime } from "../realtime";
import type { Company, Person, Session, TeamUser } from "../state/company";

type Method = "GET" | "POST" | "PUT" | "PATCH" | "DELETE";

type PathParam<Path extends string> = ParamKeys<Path> & string;

/** The environment of a request that Node.js serves. */
export interface Served {
  Bindings: HttpBindings;
}

/** What the routes work on. */
export interface Backend {
  company: Company;
  realtime: Realtime;
}

/** One request on its way through a route. What comes in and what goes out is checked against a record. */
export class OpenCall<Param extends string = never> {
  constructor(
    readonly http: Context,
    readonly backend: Backend,
    readonly session: Session | undefined,
  ) {}

  get company(): Company {
    return this.backend.company;
  }

  param(name: Param): string {
    const value = this.http.req.param(name);
    if (value === undefined) throw new ContractFault(`The path has no ":${name}"`);
    return value;
  }

  body<Schema extends z.ZodType>(schema: Schema): Promise<z.output<Schema>> {
    return readBody(this.http, schema);
  }

  query<Schema extends z.ZodType>(schema: Schema): z.output<Schema> {
    return checkRequest(schema, this.http.req.query());
  }

  answer<Schema extends z.ZodType>(schema: Schema, value: z.input<Schema>): Response {
    const result = schema.safeParse(value);
    if (result.success) return this.http.json(result.data);
    throw new ContractFault(`The answer does not match its record:\n${z.prettifyError(result.error)}`);
  }

  /** A stored file as it is. What could carry a script is shut into a sandbox of its own. */
  file(bytes: Uint8Array<ArrayBuffer>, contentType: string, headers: Record<string, string> = {}): Response {
    const isDocument = /html|xml/.test(contentType);
    return new Response(bytes, {
      headers: {
        "content-type": /^text\/[^;]+$/.test(contentType) ? `${contentType}; charset=utf-8` : contentType,
        "cache-control": "private, no-cache",
        ...(isDocument && {
          "content-security-policy": "sandbox; default-src 'none'; style-src 'unsafe-inline'",
        }),
        ...headers,
      },
    });
  }

  /** An answer whose body nobody reads. */
  done(): Response {
    return this.http.body(null, 204);
  }
}

export class Call<Param extends string = never> extends OpenCall<Param> {
  constructor(
    http: Context,
    backend: Backend,
    override readonly session: Session,
  ) {
    super(http, backend, session);
  }

  get person(): Person {
    return this.company.person(this.session.accountId);
  }

  /** Who is asking, as a user of the team that the session is bound to. */
  get user(): TeamUser {
    return this.company.currentUser(this.session);
  }
}

function checkRequest<Schema extends z.ZodType>(schema: Schema, value: unknown): z.output<Schema> {
  const result = schema.safeParse(value);
  if (result.success) return result.data;
  const [issue] = result.error.issues;
  throw new Refusal(400, "INVALID_REQUEST", issue?.message ?? "The request is not valid");
}

export async function readBody<Schema extends z.ZodType>(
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
  run(http: Context, backend: Backend, session: Session | undefined): Response | Promise<Response>;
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
    run(http, backend, session) {
      if (!session) throw new Refusal(401, "UNAUTHENTICATED", "Sign in first");
      return handle(new Call<PathParam<Path>>(http, backend, session));
    },
  };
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
    run: (http, backend, session) => handle(new OpenCall<PathParam<Path>>(http, backend, session)),
  };
}
