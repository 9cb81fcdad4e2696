import { useState } from "react";
import { getAdminTeam } from "../../../api/console/teams";
import { createTeam } from "../../../api/teams";
import type { AdminTeam } from "../../../contracts/console/teams";
import { useTranslate } from "../../../language/useTranslate";
import { ActionButton } from "../../../ui/ActionButton";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { isTeamUrl, longestTeamUrl, normalizeTeamUrl, slugifyTeamName } from "./team-url";

interface NewTeamFormProps {
  action: ConsoleAction;
  onCreated: (team: AdminTeam) => void;
}

export function NewTeamForm({ action: { run }, onCreated }: NewTeamFormProps) {
  const t = useTranslate();
  const [name, setName] = useState("");
  /** Nothing until the person writes an address of their own. */
  const [ownUrl, setOwnUrl] = useState<string>();
  const [isCreating, setCreating] = useState(false);
  const url = ownUrl ?? slugifyTeamName(name);

  const create = async () => {
    setCreating(true);
    let teamId = "";
    await run(
      async () => {
        const { organization } = await createTeam({ name: name.trim(), slug: url });
        teamId = organization.id;
        setName("");
        setOwnUrl(undefined);
      },
      {
        codes: {
          TEAM_SLUG_EXISTS: "이미 사용 중인 팀 URL입니다.",
          RATE_LIMITED: "팀을 너무 자주 만들고 있습니다. 잠시 후 다시 시도해 주세요.",
        },
        otherwise: "팀을 만들지 못했습니다. 슈퍼 관리자 권한을 확인해 주세요.",
      },
    );
    // The team is there by now: what fails here is only the look at it.
    if (teamId) {
      await run(async () => onCreated(await getAdminTeam(teamId)), {
        otherwise: "전체 팀 목록을 불러오지 못했습니다.",
      });
    }
    setCreating(false);
  };

  return (
    <ConsoleCard
      title={t("새 팀 만들기")}
      description={t(
        "새 팀은 채널, 메시지, 구성원과 설정이 완전히 분리되며 만든 사람은 슈퍼 관리자가 됩니다.",
      )}
    >
      <form
        className="console-card-form"
        onSubmit={(event) => {
          event.preventDefault();
          void create();
        }}
      >
        <TextField
          label={t("팀 이름")}
          maxLength={120}
          placeholder={t("예: 제품 개발팀")}
          value={name}
          onChange={setName}
        />
        <TextField
          label={t("팀 URL")}
          maxLength={longestTeamUrl}
          placeholder="product-team"
          autoCapitalize="none"
          spellCheck={false}
          aria-invalid={url !== "" && !isTeamUrl(url)}
          help={t(
            "팀 URL은 영문 소문자, 숫자와 하이픈만 사용할 수 있습니다. 기본 채널 “일반”이 함께 만들어집니다.",
          )}
          value={url}
          onChange={(text) => setOwnUrl(normalizeTeamUrl(text))}
        />
        <ActionButton
          type="submit"
          kind="primary"
          busy={isCreating}
          busyLabel={t("팀 만드는 중…")}
          disabled={name.trim() === "" || !isTeamUrl(url)}
        >
          {t("팀 만들기")}
        </ActionButton>
      </form>
    </ConsoleCard>
  );
}
