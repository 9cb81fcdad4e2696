import { existsSync, readFileSync } from "node:fs";
import { basename, extname, join } from "node:path";
import { gzipSync } from "node:zlib";
import { serveStatic } from "@hono/node-server/serve-static";
import type { Hono } from "hono";
import type { Company } from "./company";
import { ownState } from "./own-state";
import type { Served } from "./route";

/** Sites beside the company's that pages may frame and send forms to. */
export const framedSitesOf = ownState((_: Company): string[] => []);

/** What a page may load. */
const buildPolicy = (framedSites: string) =>
  [
    "default-src 'self'",
    "script-src 'self'",
    // Styles may stand in the markup, because mails bring theirs.
    "style-src 'self' 'unsafe-inline'",
    "img-src 'self' data: blob: https:",
    "media-src 'self' data: blob:",
    "font-src 'self' data:",
    "connect-src 'self'",
    "worker-src 'self' blob:",
    `frame-src 'self' blob: https://www.youtube-nocookie.com ${framedSites}`,
    `form-action 'self' ${framedSites}`,
    "object-src 'none'",
    "base-uri 'none'",
    "frame-ancestors 'self'",
  ].join("; ");

const scriptTypes: Partial<Record<string, string>> = {
  ".js": "text/javascript; charset=utf-8",
  ".css": "text/css; charset=utf-8",
};

const keptForGood = "public, max-age=31536000, immutable";
const hashedFile = /^\/assets\/.+-[\w-]{8}\.\w+$/;

export type Shell = "desktop" | "android";

const shellScripts: Record<Shell, readonly string[]> = {
  desktop: ["outside.js", "desktop.js"],
  android: ["outside.js", "android-outbox.js", "android.js"],
};

/** The script that stands in for a native shell. */
export function readShell(shell: Shell): string {
  return shellScripts[shell]
    .map((name) => readFileSync(new URL(`../shells/${name}`, import.meta.url), "utf8"))
    .join("\n");
}

/** Puts a shell's script before the client's own on every page. */
export function serveShell(app: Hono<Served>, shell: Shell): void {
  const script = readShell(shell);
  app.get("/shell.js", (http) => http.body(script, 200, { "content-type": "text/javascript" }));
  app.use("*", async (http, next) => {
    await next();
    if (!http.res.headers.get("content-type")?.startsWith("text/html")) return;
    const page = await http.res.text();
    const { status, headers } = http.res;
    headers.delete("content-length");
    http.res = new Response(page.replace("<head>", '<head><script src="/shell.js"></script>'), {
      status,
      headers,
    });
  });
}

/** Serves the built client: its files, with or without their extension, and the start page for its routes. */
export function serveClient(app: Hono<Served>, directory: string, company: Company): void {
  const policy = buildPolicy(framedSitesOf(company).join(" "));
  const withExtension = (path: string) => {
    if (/\.\w+$/.test(path)) return path;
    const extension = [".js", ".css", ".html"].find((one) => existsSync(join(directory, `${path}${one}`)));
    return `${path}${extension ?? ""}`;
  };
  app.use("*", async (http, next) => {
    await next();
    if (!http.res.headers.get("content-type")?.startsWith("text/html")) return;
    http.header("content-security-policy", policy);
    http.header("referrer-policy", "same-origin");
  });
  // Compressed once and as a whole, as servers of finished files do it: smaller, and no work for the next page.
  const compressed = new Map<string, Uint8Array<ArrayBuffer>>();
  app.get("/assets/*", async (http, next) => {
    const type = scriptTypes[extname(http.req.path)];
    const takesGzip = http.req.header("accept-encoding")?.includes("gzip");
    if (type === undefined || !takesGzip || !hashedFile.test(http.req.path)) return next();
    const file = join(directory, "assets", basename(http.req.path));
    if (!existsSync(file)) return next();
    const body = compressed.get(file) ?? new Uint8Array(gzipSync(readFileSync(file)));
    compressed.set(file, body);
    return http.body(body, 200, {
      "content-type": type,
      "content-encoding": "gzip",
      "cache-control": keptForGood,
      vary: "accept-encoding",
    });
  });
  app.use(
    "*",
    serveStatic({
      root: directory,
      rewriteRequestPath: withExtension,
      onFound: (_, http) => {
        const forever = hashedFile.test(http.req.path);
        http.header("cache-control", forever ? keptForGood : "no-cache");
      },
    }),
  );
  app.get("*", async (http, next) => {
    // A missing file is missing: the start page in its place would look like a broken script.
    if (http.req.path.startsWith("/assets/") || /\.\w+$/.test(http.req.path)) return http.notFound();
    http.header("cache-control", "no-cache");
    return serveStatic({ root: directory, path: "index.html" })(http, next);
  });
}
