import { beforeEach, expect, test, vi } from "vitest";
import { mailApi } from "../../api/mail";
import type { Core } from "../../core/core";
import { createTestCore } from "../../core/test-core";
import { mailbox } from "../mailbox/mailbox";
import { aMail } from "../test-mails";
import { markOpenMailRead } from "./thread";

vi.mock("../../api/mail");

const action = vi.mocked(mailApi.action);
let core: Core;

/** The mails of the open conversation as another look at it brings them. */
const load = (...ids: string[]) => mailbox.patch(core, { messages: ids.map((id) => aMail(id)) });

beforeEach(() => {
  core = createTestCore({}, "/mail");
  mailbox.patch(core, { openThread: { accountId: "work", threadId: "thread" } });
});

test("a mail server that refuses to mark mails as read is asked once, until another one is unread", async () => {
  action.mockRejectedValue(new Error("거부했습니다."));
  markOpenMailRead(core);
  for (let look = 0; look < 5; look++) {
    load("a", "b");
    await new Promise((resolve) => setTimeout(resolve));
  }
  load("a", "b", "c");
  expect(action.mock.calls.map(([{ messageIds }]) => messageIds)).toEqual([
    ["a", "b"],
    ["a", "b", "c"],
  ]);
  expect(mailbox.get(core).error).toBe("거부했습니다.");
});
