import "./MailStage.css";
import { useEffect } from "react";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { MailThreadView } from "../reading/MailThreadView";
import { MailListView } from "../threads/MailListView";
import { MailWritingPane } from "../writing/MailWritingPane";
import { followMailList } from "./list";
import { mailbox } from "./mailbox";
import { useMailAccounts } from "./useMailAccounts";

/** Beside the folders: their mail, one conversation over it, and below them the mail that is being written. */
export function MailStage() {
  const core = useCore();
  const choice = useFeatureState(mailbox, (state) => state.choice);
  const refreshes = useFeatureState(mailbox, (state) => state.refreshes);
  const openThread = useFeatureState(mailbox, (state) => state.openThread);
  const account = useMailAccounts().find(({ id }) => id === openThread?.accountId);
  // biome-ignore lint/correctness/useExhaustiveDependencies: another choice and a refresh look at once
  useEffect(() => followMailList(core), [core, choice, refreshes]);
  return (
    <div className="mail-stage">
      <div className="mail-stage-views">
        <MailListView isCovered={account !== undefined} />
        {openThread && account && <MailThreadView account={account} thread={openThread} />}
      </div>
      <MailWritingPane />
    </div>
  );
}
