/*
 * Tests the service worker from within, for clicks on notifications, and through a page, for what
 * it keeps offline. Both journeys first wait until the worker is ready.
 */
import { readFileSync } from "node:fs";
import type { Page, Worker } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";

async function findWorker(page: Page): Promise<Worker> {
  const context = page.context();
  // The worker may have started before anybody looks, in which case no event would come any more.
  const worker = context.serviceWorkers()[0] ?? (await context.waitForEvent("serviceworker"));
  await page.evaluate(async () => {
    await navigator.serviceWorker.ready;
  });
  return worker;
}

journey("opens what a notification is about", async ({ visit, server }) => {
  const page = await visit("/");
  const worker = await findWorker(page);
  // Gives the worker the clickNotification function used below, which reports what a click set
  // off, in order.
  await worker.evaluate(readFileSync("e2e/stand-ins/notification-click.js", "utf8"));
  const click = (data: object) => worker.evaluate(`clickNotification(${JSON.stringify(data)})`);
  const message = { type: "pellora:notification-open", target: "/", organizationId: "" };

  const target = "/dm/d1?message=m1&sequence=4#end";
  // An address on this site is cut down to its path, query and hash.
  expect(await click({ target: server.url + target, organizationId: "o1" })).toEqual([
    "closes",
    "focuses",
    { ...message, target, organizationId: "o1" },
  ]);
  // A foreign address gives way to the start page, "/".
  expect(await click({ target: "https://elsewhere.example/x" })).toContainEqual(message);

  // They belong to this site, but nobody there would hear the message.
  for (const path of ["/manual/index.html", "/api/v1/meta"]) {
    await page.goto(path);
    expect(await click({ target }), path).toEqual(["closes", `opens ${target}`]);
  }
});

journey("keeps the mark for a page that is offline", async ({ visit }) => {
  const page = await visit("/");
  await findWorker(page);
  await page.reload();
  await page.context().setOffline(true);
  const statusOf = (path: string) =>
    page.evaluate(async (path) => (await fetch(path).catch(() => undefined))?.status, path);
  expect(await statusOf("/pellora-mark.svg")).toBe(200);
  // The stylesheet fails, which proves that the mark did not come over the network.
  expect(await statusOf("/app-bootstrap.css")).toBeUndefined();
});
