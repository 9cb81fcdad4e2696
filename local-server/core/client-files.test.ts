/*
 * Runs a real server over a small made-up client directory and checks over HTTP what it serves,
 * with which caching, policy and compression. The tests share one server and one directory, set up
 * before the first and removed after the last.
 */
import { mkdirSync, mkdtempSync, rmSync, writeFileSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, beforeAll, expect, test } from "vitest";
import { createLocalServer, type LocalServer } from "../server";

const directory = mkdtempSync(join(tmpdir(), "pellora-files-"));
let server: LocalServer;

beforeAll(async () => {
  mkdirSync(join(directory, "assets"));
  mkdirSync(join(directory, "manual"));
  writeFileSync(join(directory, "index.html"), "start page");
  writeFileSync(join(directory, "sw.js"), "worker");
  writeFileSync(join(directory, "manual/index.html"), "manual");
  // The eight characters after "main-" pass for a hash, although they hold an underscore and a
  // hyphen themselves. The repeated line makes 5000 bytes that compress well.
  writeFileSync(join(directory, "assets/main-a1B2_c3-.js"), "// script\n".repeat(500));
  server = await createLocalServer({ clientDirectory: directory });
});

afterAll(async () => {
  // The server is closed first, so it no longer serves from the directory when that goes.
  await server.close();
  rmSync(directory, { recursive: true });
});

// Null means that the header is absent. The empty text is contained in every body, so the 404 rows
// check only status and caching.
test.for([
  ["/", 200, "start page", "no-cache"],
  ["/channels/general?thread=1", 200, "start page", "no-cache"],
  ["/sw", 200, "worker", "no-cache"],
  ["/manual/", 200, "manual", "no-cache"],
  ["/assets/main-a1B2_c3-.js", 200, "// script", "public, max-age=31536000, immutable"],
  ["/assets/gone-a1B2_c3-.js", 404, "", null],
  ["/../../package.json", 404, "", null],
  ["/..%2f..%2fpackage.json", 404, "", null],
] as const)("answers %s with %i", async ([path, status, text, caching]) => {
  const response = await fetch(server.url + path);
  expect(response.status).toBe(status);
  expect(response.headers.get("cache-control")).toBe(caching);
  expect(await response.text()).toContain(text);
});

test("lets pages run only the client's own scripts, and compresses them", async () => {
  const page = await fetch(server.url);
  // The semicolon belongs to the check: it shows that no further source follows 'self'.
  expect(page.headers.get("content-security-policy")).toContain("script-src 'self';");
  // `fetch` asks for gzip by itself and unpacks the body, but leaves the header to be read.
  const script = await fetch(`${server.url}/assets/main-a1B2_c3-.js`);
  expect(script.headers.get("content-encoding")).toBe("gzip");
});

test("answers no page of another site", async () => {
  const request = fetch(`${server.url}/api/v1/meta`, { headers: { origin: "https://elsewhere.example" } });
  expect((await request).status).toBe(403);
});
