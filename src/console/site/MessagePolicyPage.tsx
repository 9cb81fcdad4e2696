/*
 * Lets an administrator set how long members may edit and delete their own messages. The policy
 * holds two limits in seconds, which toDraft turns into the states the fields work with and save
 * turns back. A new read from the server is merged with the draft, so limits left untouched follow
 * the server while changed ones stay. After saving, the answer goes into the core, where the page
 * takes its stored policy from.
 */
import { getBootstrap } from "../../api/bootstrap";
import { updateMessagePolicy } from "../../api/console/policies";
import type { MessagePolicy } from "../../contracts/policies";
import { useCore, useSlice } from "../../core/context";
import { reloadBootstrap } from "../../core/team/load";
import { useTranslate } from "../../language/useTranslate";
import { isSame } from "../../lib/is-same";
import { ConsoleForm } from "../frame/ConsoleForm";
import { useConsoleDraft } from "../frame/useConsoleDraft";
import { useRenewed } from "../frame/useRenewed";
import { TimeLimitField } from "./TimeLimitField";
import { type TimeLimitState, toTimeLimitSeconds, toTimeLimitState } from "./time-limits";

function toDraft({ editTimeLimitSeconds, deleteTimeLimitSeconds }: MessagePolicy) {
  return { edit: toTimeLimitState(editTimeLimitSeconds), remove: toTimeLimitState(deleteTimeLimitSeconds) };
}

/** How long members may change and take back what they have sent. */
export function MessagePolicyPage() {
  const t = useTranslate();
  const core = useCore();
  useRenewed(reloadBootstrap);
  const policy = useSlice(({ team }) => team.bootstrap.messagePolicy);
  const form = useConsoleDraft({
    stored: toDraft(policy),
    // The return type is written out because the body uses draft, which itself comes from the
    // result of this call.
    async read(): Promise<ReturnType<typeof toDraft>> {
      // Each limit is decided by itself. If both were 3600 seconds, the user changed only the one
      // for deleting, and the server now has 7200 for both, editing becomes 7200 and deleting
      // keeps the user's choice.
      const newest = toDraft((await getBootstrap()).messagePolicy);
      // A time means nothing without its kind: whoever changes one has decided on both.
      const pick = (name: keyof typeof newest): TimeLimitState =>
        isSame(draft[name], toDraft(policy)[name]) ? newest[name] : draft[name];
      return { edit: pick("edit"), remove: pick("remove") };
    },
    // Renamed to editing to keep it apart from the edit function below. Both limits are sent, even
    // if one has changed.
    async save({ edit: editing, remove }) {
      const messagePolicy = await updateMessagePolicy({
        editTimeLimitSeconds: toTimeLimitSeconds(editing),
        deleteTimeLimitSeconds: toTimeLimitSeconds(remove),
      });
      // Replaces the message policy alone and keeps the rest of the bootstrap.
      core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, messagePolicy } }));
    },
    saved: t("변경사항을 저장했습니다."),
    describeFailure: () => t("메시지 정책을 저장하지 못했습니다."),
  });
  const { draft, edit } = form;
  return (
    <ConsoleForm
      section="posts"
      description={t("구성원이 자기가 보낸 메시지를 다룰 수 있는 범위를 정합니다.")}
      form={form}
    >
      <TimeLimitField
        title={t("내가 보낸 메시지 수정")}
        description={t("구성원이 이미 보낸 메시지의 내용을 고칠 수 있는지 정합니다.")}
        note={t(
          "수정한 메시지에는 “수정됨” 표시가 남습니다. 워크스페이스 관리자는 이 설정과 관계없이 다른 사람의 메시지도 수정할 수 있습니다.",
        )}
        state={draft.edit}
        onChange={(limit) => edit({ edit: limit })}
      />
      <TimeLimitField
        title={t("내가 보낸 메시지 삭제")}
        description={t("구성원이 자기가 보낸 메시지를 직접 지울 수 있는지 정합니다.")}
        note={t(
          "워크스페이스 관리자와 채널 관리자는 이 설정과 관계없이 다른 사람의 메시지도 지울 수 있습니다.",
        )}
        state={draft.remove}
        onChange={(limit) => edit({ remove: limit })}
      />
    </ConsoleForm>
  );
}
