/*
 * Shows a team's logo and figures and lets an administrator rename it or replace or remove its
 * logo. The team comes from the parent and is not copied into state; only a name being typed is
 * held here. Each change goes through one helper, which runs the request under a key for this team
 * and hands the team it returns to onChange. The parent then passes the new team back down, and
 * the display follows.
 */
import { maxTeamNameLength } from "../../../contracts/people";
import "./TeamDetail.css";
import { useState } from "react";
import {
  buildAdminTeamLogoUrl,
  deleteAdminTeamLogo,
  getAdminTeam,
  updateAdminTeam,
  uploadAdminTeamLogo,
} from "../../../api/console/teams";
import { doOnce } from "../../../api/unanswered";
import type { AdminTeam } from "../../../contracts/console/teams";
import { useTranslate } from "../../../language/useTranslate";
import { TeamMark } from "../../../panels/teams/TeamMark";
import { ActionButton } from "../../../ui/ActionButton";
import { Button } from "../../../ui/Button";
import { FileChooser } from "../../../ui/FileChooser";
import { imageTypes } from "../../../ui/square-image";
import { TextField } from "../../../ui/TextField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import { ConsoleFigures } from "../../frame/ConsoleFigures";
import type { FailureTexts } from "../../frame/console-texts";
import { submitAtEnter } from "../../frame/submit-at-enter";
import { useUnsavedForm } from "../../frame/unsaved-forms";
import type { ConsoleAction } from "../../frame/useConsoleAction";
import { useSubmitting } from "../../frame/useSubmitting";
import { convertTeamLogo } from "./team-logo";

interface TeamDetailProps {
  team: AdminTeam;
  action: ConsoleAction;
  onChange: (team: AdminTeam) => void;
}

/** What a team is called and looks like. */
export function TeamDetail({ team, action: { run, isBusy }, onChange }: TeamDetailProps) {
  const t = useTranslate();
  const { id, name, slug } = team.organization;
  /** Nothing until the person writes another name. */
  const [typed, setTyped] = useState<string>();
  // An emptied field is still typed text and does not fall back to the name. Only undefined does,
  // and then the field follows a name changed elsewhere.
  const draft = typed ?? name;
  // Spaces around the name do not count, as they are cut off before saving. An emptied field does
  // count as a change, though it cannot be saved.
  const isChanged = draft.trim() !== name;
  useUnsavedForm(isChanged);
  // Renaming and both logo actions share this key, so while one runs the controls for the others
  // are busy too. The suffix keeps it apart from other keys built on the same id.
  const key = `${id} team`;
  const busy = isBusy(key);
  // Calls onChange within the action, once the request has succeeded; after a failure the parent
  // keeps the team it had.
  const change = (request: () => Promise<AdminTeam>, failure: FailureTexts) =>
    run(async () => onChange(await request()), { of: name, ...failure }, key);
  const rename = async () => {
    const wanted = draft.trim();
    // Gives the team if it already bears the wanted name, which shows that the renaming took
    // effect, and undefined otherwise.
    const findDone = async () => {
      const now = await getAdminTeam(id);
      return now.organization.name === wanted ? now : undefined;
    };
    const isDone = await change(() => doOnce(() => updateAdminTeam(id, { name: wanted }), findDone), {
      otherwise: "팀 이름을 변경하지 못했습니다.",
    });
    // The field stays open during the request. Here typed is the text from when saving began: if
    // that was "Design" and the field now says "Design 2", the newer text is kept; if nothing was
    // typed since, the field goes back to following the team.
    if (isDone) setTyped((now) => (now === typed ? undefined : now));
  };
  const submit = useSubmitting(busy, isChanged, () => {
    // An empty draft counts as changed, so it has to be turned away here as well as by the
    // disabled button.
    if (draft.trim() !== "") void rename();
  });
  const changeLogo = (request: () => Promise<AdminTeam>, failure: FailureTexts) => {
    const findDone = async () => {
      const now = await getAdminTeam(id);
      // Serves uploading and deleting alike: either one moves the time away from the value this
      // component was drawn with. The same value means that nothing has happened yet.
      return now.logoUpdatedAt === team.logoUpdatedAt ? undefined : now;
    };
    void change(() => doOnce(request, findDone), failure);
  };
  return (
    <ConsoleCard
      title={name}
      description={slug}
      mark={<TeamMark name={name} logoUrl={team.logoUpdatedAt ? buildAdminTeamLogoUrl(team) : undefined} />}
      headerEnd={
        <div className="team-detail-logo">
          <FileChooser
            accept={imageTypes.join()}
            onChoose={([file]) =>
              file &&
              changeLogo(async () => uploadAdminTeamLogo(id, await convertTeamLogo(file)), {
                showsMessage: true,
                otherwise: "팀 이미지를 변경하지 못했습니다.",
              })
            }
          >
            {(open) => (
              <Button disabled={busy} onClick={open}>
                {t("이미지 변경")}
              </Button>
            )}
          </FileChooser>
          {team.logoUpdatedAt && (
            <Button
              disabled={busy}
              onClick={() =>
                changeLogo(() => deleteAdminTeamLogo(id), { otherwise: "팀 이미지를 삭제하지 못했습니다." })
              }
            >
              {t("이미지 삭제")}
            </Button>
          )}
        </div>
      }
    >
      <ConsoleFigures
        figures={[
          [t("전체 사용자"), team.memberCount.toLocaleString()],
          [t("활성 사용자"), team.activeMemberCount.toLocaleString()],
          [t("채널"), team.channelCount.toLocaleString()],
          [t("보관된 채널"), team.archivedChannelCount.toLocaleString()],
        ]}
      />
      <form
        className="team-detail-name"
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and load the page anew.
          event.preventDefault();
          submit();
        }}
        onKeyDown={busy ? submitAtEnter : undefined}
      >
        <TextField label={t("팀 이름")} maxLength={maxTeamNameLength} value={draft} onChange={setTyped} />
        <ActionButton
          type="submit"
          busy={busy}
          busyLabel={t("저장 중…")}
          // Another administrator may have given it a newer name than the one that stands here.
          disabled={!isChanged || draft.trim() === ""}
        >
          {t("이름 저장")}
        </ActionButton>
      </form>
    </ConsoleCard>
  );
}
