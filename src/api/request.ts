import type * as z from "zod/mini";
import { ErrorEnvelope } from "../contracts/errors";
import { noteServerTime } from "./server-clock";

/** The one error of a refused request and of an unusable stream. */
export class HttpError extends Error {
  override readonly name = "HttpError";

  constructor(
    readonly status: number,
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

/** Tells whether a request failed only because its caller gave it up. */
export function isAbortError(error: unknown): boolean {
  return error instanceof Error && error.name === "AbortError";
}

/**
 * Whose session a request needs. What a team is asked or told needs that of the page's own person and team; some
 * requests are the same in all teams of a person, and a few are for everybody, signed in or not.
 */
type Audience = "team" | "person" | "anybody";

interface ApiRequestOptions extends RequestInit {
  audience?: Audience;
  /** What takes it to the server in the place of `fetch`. */
  carry?: (path: string, request: RequestInit & { headers: Headers }) => Promise<Response>;
}

/** Stands between the pages of a browser and the one session that they share. */
export interface SessionGate {
  /** Holds a request back until the session is the page's own; nothing where it is, and the request leaves at once. */
  hold(isForAnyTeam: boolean, signal?: AbortSignal | null): Promise<void> | undefined;
  /** Hears of every request that has left, and of its end. */
  follow(answer: Promise<unknown>): void;
  /** Whether a request was refused for want of a session, so that it waits for the next one. */
  hasEnded(): Promise<boolean>;
}

/** Without these answers there is nothing to see: a server that is silent for so long is given up. */
const longestSilenceMs = 30_000;
/** A line can be gone without a word: what is only read is asked for again, and whatever follows must not wait for ever. */
const longestReadMs = 60_000;

let gate: SessionGate | undefined;

/** From now on every request but those for everybody passes the gate. */
export function guardRequests(session: SessionGate): void {
  gate = session;
}

/** Sends one request with the cookie session; an answer outside 200 to 299 becomes an `HttpError`. */
export async function apiRequest(
  path: string,
  { audience = "team", carry = fetch, ...options }: ApiRequestOptions = {},
): Promise<Response> {
  // The browser resolves a segment of dots, so such an id would reach another address.
  if (/^[^?]*\/\.{1,2}(?:[/?]|$)/.test(path)) throw new Error("An id cannot consist of dots");

  const headers = new Headers(options.headers);
  if (options.body != null && !headers.has("content-type")) headers.set("content-type", "application/json");

  const session = audience === "anybody" ? undefined : gate;
  const held = session?.hold(audience === "person", options.signal);
  if (held !== undefined) await held;
  const sentAt = Date.now();
  const signals = options.signal ? [options.signal] : [];
  if (audience === "anybody") signals.push(AbortSignal.timeout(longestSilenceMs));
  else if (options.method === "GET") signals.push(AbortSignal.timeout(longestReadMs));
  const answer = carry(path, {
    ...options,
    signal: AbortSignal.any(signals),
    headers,
    credentials: "include",
  });
  session?.follow(answer);
  const response = await answer;
  noteServerTime(response.headers, sentAt);
  if (response.ok) return response;
  if (response.status === 401 && (await session?.hasEnded()))
    return apiRequest(path, { ...options, audience, carry });

  const body: unknown = await response.json().catch(() => options.signal?.throwIfAborted());
  const envelope = ErrorEnvelope.safeParse(body);
  if (!envelope.success) {
    throw new HttpError(response.status, "HTTP_ERROR", `Request failed with ${response.status}`);
  }
  throw new HttpError(response.status, envelope.data.error.code, envelope.data.error.message);
}

/** Writes an address; every inserted value is encoded as one segment of it. */
export function url(texts: TemplateStringsArray, ...segments: string[]): string {
  return String.raw(texts, ...segments.map(encodeURIComponent));
}

/** What a request carries besides its body; query values that are null or undefined are left out. */
export interface RequestExtras
  extends Pick<ApiRequestOptions, "audience" | "cache" | "carry" | "keepalive" | "signal"> {
  headers?: Record<string, string>;
  query?: Record<string, string | number | boolean | null | undefined>;
}

export function request(
  method: string,
  path: string,
  body?: BodyInit,
  { query = {}, ...options }: RequestExtras = {},
): Promise<Response> {
  const parameters = new URLSearchParams();
  for (const [name, value] of Object.entries(query)) {
    if (value != null) parameters.append(name, String(value));
  }
  const search = parameters.toString();
  return apiRequest(search ? `${path}?${search}` : path, { ...options, method, body });
}

/** Tells the browser's own report which field is not as its record says, and nothing of what people wrote. */
export function reportMismatch(source: string, { issues: [issue] }: z.core.$ZodError): void {
  reportError(new Error(`${source} does not match its record: ${issue?.path.join(".")} (${issue?.code})`));
}

/** What the server has sent, as its record; anything else fails with the validation error. */
export function match<T>(record: z.ZodMiniType<T>, body: unknown, { url }: Response): T {
  const { data, error } = record.safeParse(body);
  if (error === undefined) return data;
  reportMismatch(`The answer of ${url.replace(/\?.*/, "")}`, error);
  throw error;
}

/** The record that a request answers with. */
export async function read<T>(record: z.ZodMiniType<T>, answer: Promise<Response>): Promise<T> {
  const response = await answer;
  return match(record, await response.json(), response);
}

function jsonSender(method: string) {
  return <T>(record: z.ZodMiniType<T>, path: string, body?: unknown, extras?: RequestExtras): Promise<T> =>
    read(record, request(method, path, JSON.stringify(body), extras));
}

/** Answers with the record; one that does not match fails with the validation error. */
export function get<T>(record: z.ZodMiniType<T>, path: string, extras?: RequestExtras): Promise<T> {
  return read(record, request("GET", path, undefined, extras));
}

// These send a JSON body, if one is given, and answer with the record as `get` does.
export const post = jsonSender("POST");
export const put = jsonSender("PUT");
export const patch = jsonSender("PATCH");
export const del = jsonSender("DELETE");

/** Sends a JSON body, if one is given, and leaves the answer unread. */
export async function send(
  method: "POST" | "PUT" | "PATCH" | "DELETE",
  path: string,
  body?: unknown,
  extras?: RequestExtras,
): Promise<void> {
  await request(method, path, JSON.stringify(body), extras);
}

/** Writes an image the way JSON bodies carry it. */
export async function encodeImage(file: Blob): Promise<{ contentType: string; dataBase64: string }> {
  return { contentType: file.type, dataBase64: encodeBase64(new Uint8Array(await file.arrayBuffer())) };
}

/** Writes bytes in standard base64. */
export function encodeBase64(bytes: Uint8Array): string {
  // A call takes only so many arguments, so the characters are made slice by slice.
  const sliceLength = 32_768;
  const characters: string[] = [];
  for (let start = 0; start < bytes.length; start += sliceLength) {
    characters.push(String.fromCharCode(...bytes.subarray(start, start + sliceLength)));
  }
  return btoa(characters.join(""));
}
