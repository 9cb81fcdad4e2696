import { useState } from "react";
import { createAdminGroup } from "../../../api/console/groups";
import type { AdminUserGroup } from "../../../contracts/console/groups";
import { useCore } from "../../../core/context";
import { navigate } from "../../../core/navigation/navigate";
import { useTranslate } from "../../../language/useTranslate";
import { buildConsoleSectionPath } from "../../../lib/routes";
import { Button } from "../../../ui/Button";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { MentionNameField } from "./MentionNameField";
import { isMentionName } from "./mention-name";

interface NewGroupFormProps {
  action: ConsoleAction;
  onCreated: (group: AdminUserGroup) => void;
}

const emptyDraft = { name: "", mentionName: "", description: "" };

export function NewGroupForm({ action: { run, busy }, onCreated }: NewGroupFormProps) {
  const t = useTranslate();
  const core = useCore();
  const [draft, setDraft] = useState(emptyDraft);
  const change = (part: Partial<typeof draft>) => setDraft((now) => ({ ...now, ...part }));
  const create = async () => {
    const { name, mentionName, description } = draft;
    onCreated(await createAdminGroup({ name: name.trim(), mentionName, description: description.trim() }));
    setDraft(emptyDraft);
  };
  return (
    <>
      <ConsoleCard
        title={t("새 사용자 그룹")}
        description={t("그룹을 만든 관리자는 첫 그룹 관리자로 자동 등록됩니다.")}
      >
        <form
          className="console-card-form"
          onSubmit={(event) => {
            event.preventDefault();
            void run(create, {
              codes: { MENTION_NAME_EXISTS: "이미 사용 중인 멘션 이름입니다." },
              otherwise: "사용자 그룹을 만들지 못했습니다.",
            });
          }}
        >
          <TextField
            label={t("그룹 이름")}
            maxLength={80}
            value={draft.name}
            onChange={(name) => change({ name })}
          />
          <MentionNameField
            label={t("멘션 이름")}
            placeholder="design-team"
            value={draft.mentionName}
            onChange={(mentionName) => change({ mentionName })}
          />
          <TextField
            label={t("설명")}
            maxLength={250}
            value={draft.description}
            onChange={(description) => change({ description })}
          />
          <Button
            type="submit"
            kind="primary"
            disabled={busy || draft.name.trim() === "" || !isMentionName(draft.mentionName)}
          >
            {t("그룹 만들기")}
          </Button>
        </form>
      </ConsoleCard>
      <ConsoleCard title={t("AI 사용 정책")} description={t("그룹별 한도는 AI 설정에서 관리합니다.")}>
        <Button onClick={() => navigate(core, buildConsoleSectionPath("local-ai"), { replace: true })}>
          {t("AI 설정")}
        </Button>
      </ConsoleCard>
    </>
  );
}
