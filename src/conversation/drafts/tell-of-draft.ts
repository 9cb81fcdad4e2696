import type { Core } from "../../core/core";
import type { Notice } from "../../core/feedback";
import { navigate } from "../../core/navigation/navigate";
import { notifyWhile } from "../../core/notify-while";
import { canPostTo } from "../../core/team/rights";
import { buildDraftsPath } from "../../lib/routes";

/** Says that nobody can write in a conversation any more, for as long as that is so. */
export const tellOfLoss = (core: Core, id: string, notice: Notice) =>
  notifyWhile(core, notice, ({ team }) => !canPostTo(team, id));

/** Does the same, and leads to the words that were being written there. */
export function tellOfDraft(core: Core, id: string, what: string): void {
  tellOfLoss(core, id, {
    text: `${what} ${core.t("쓰던 글은 초안에 있습니다.")}`,
    action: { label: "초안 보기", run: () => navigate(core, buildDraftsPath()) },
  });
}
