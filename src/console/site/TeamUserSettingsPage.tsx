/*
 * Edits the limits for teams and the rules for what people see of each other, as one draft saved
 * in a single request. `useAnswer` loads the stored settings, `toDraft` strips them to the
 * editable part, and the fields below change the draft through `edit`. After a save the server's
 * answer goes to two places: into this page's own answer and into the running app's bootstrap
 * data, so that the rest of the app follows the new rules without being loaded again.
 */
import { getAdminTeamAndUserSettings, updateAdminTeamAndUserSettings } from "../../api/console/policies";
import { maxTeamSize, type TeamAndUserSettings } from "../../contracts/policies";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { useAnswer } from "../../ui/useAnswer";
import { ConsoleCard } from "../frame/ConsoleCard";
import { ConsoleForm } from "../frame/ConsoleForm";
import { ConsoleLoading } from "../frame/ConsoleLoading";
import { NumberField } from "../frame/NumberField";
import { SwitchCard } from "../frame/SwitchCard";
import { useConsoleDraft } from "../frame/useConsoleDraft";

/**
 * Drops the timestamp, which the server sets and nobody edits. What remains is exactly what `save`
 * sends, so a field added to the contract travels along without a change here.
 */
function toDraft({ updatedAt: _, ...settings }: TeamAndUserSettings) {
  return settings;
}

/** How large teams may be, and what people see of each other. */
export function TeamUserSettingsPage() {
  const t = useTranslate();
  // Needed for one thing: to tell the rest of the app about saved settings.
  const core = useCore();
  // The answer is kept whole, timestamp included, because the form shows when the settings were
  // last changed.
  const settings = useAnswer("team-and-users", getAdminTeamAndUserSettings);
  const form = useConsoleDraft({
    stored: settings.answer && toDraft(settings.answer),
    // Goes through `toDraft` like the stored settings above, so that both have the same shape. A
    // timestamp left in one of them would be a difference that nobody typed.
    read: async () => toDraft(await getAdminTeamAndUserSettings()),
    async save(draft) {
      // The server's answer is kept, not the draft that was sent: it carries the new `updatedAt`
      // and whatever the server has made of the values. If the request fails, this throws and
      // neither of the two updates below happens.
      const saved = await updateAdminTeamAndUserSettings(draft);
      // The answer is replaced whole. Nothing of the old one needs keeping, unlike on the
      // registration page, where invitations share the same answer.
      settings.update(() => saved);
      // Both the page's answer and this copy have to be updated, or the app would go on with the
      // old rules until it is loaded again. The spread keeps the other bootstrap data, such as the
      // file policy that the announcement attachments read.
      core.patch("team", ({ bootstrap }) => ({ bootstrap: { ...bootstrap, teamUserSettings: saved } }));
    },
    isReplacedWhole: true,
    saved: t("팀과 사용자 설정을 저장했습니다."),
    describeFailure: (failure) => describeRefusal(failure, t("팀과 사용자 설정을 저장하지 못했습니다.")),
  });
  // `edit` takes just the fields that change: `edit({ maxTeamMembers: 50 })` leaves the others as
  // they are in the draft.
  const { draft, edit } = form;
  // There is no draft until the settings have been loaded. The hooks above must run on every
  // render, so this return cannot move up before them.
  if (!draft) {
    return (
      <ConsoleLoading
        of={settings}
        loading={t("팀과 사용자 설정을 불러오는 중…")}
        failed={t("팀과 사용자 설정을 불러오지 못했습니다.")}
      />
    );
  }
  // Nothing below talks to the server by itself: a switch or a number changes the draft, and the
  // form saves everything together. Members and channels share the upper bound `maxTeamSize`, and
  // neither may be less than 1. `settings.answer` still needs its question mark further down,
  // because the check above has narrowed only `draft`.
  return (
    <ConsoleForm
      section="team-and-users"
      description={t("팀 용량, 사용자 검색 범위, 개인정보 노출 및 프로필 기능을 관리합니다.")}
      form={form}
      updatedAt={settings.answer?.updatedAt}
    >
      <ConsoleCard
        title={t("팀 용량 제한")}
        description={t("제한은 관리자 API와 초대 수락을 포함한 모든 생성 경로에 적용됩니다.")}
      >
        <NumberField
          label={t("팀 최대 인원")}
          min={1}
          max={maxTeamSize}
          help={t("활성 및 비활성 계정을 모두 포함하며, 팀에서 제거된 계정은 제외합니다.")}
          value={draft.maxTeamMembers}
          onChange={(maxTeamMembers) => edit({ maxTeamMembers })}
        />
        <NumberField
          label={t("팀당 최대 채널")}
          min={1}
          max={maxTeamSize}
          help={t("보관된 채널과 사용 중인 채널을 모두 포함합니다.")}
          value={draft.maxChannelsPerTeam}
          onChange={(maxChannelsPerTeam) => edit({ maxChannelsPerTeam })}
        />
      </ConsoleCard>
      <SwitchCard
        title={t("입장·퇴장 메시지 기본 표시")}
        description={t("사용자가 채널에 참여하거나 나갈 때 시스템 메시지를 기본으로 표시합니다.")}
        checked={draft.joinLeaveMessagesDefault}
        onChange={(joinLeaveMessagesDefault) => edit({ joinLeaveMessagesDefault })}
      />
      <ConsoleCard>
        <SelectField
          label={t("다이렉트 메시지를 열 수 있는 사용자")}
          help={t("설정은 새 다이렉트 메시지의 사용자 탐색 범위에 적용되며 기존 대화는 유지됩니다.")}
          options={[
            { value: "any_user", label: t("서버의 모든 사용자") },
            { value: "team_member", label: t("같은 팀의 구성원") },
          ]}
          value={draft.directMessageAccess}
          onChange={(directMessageAccess) => edit({ directMessageAccess })}
        />
        <SelectField
          label={t("사용자명 표시")}
          help={t("메시지와 사용자 선택기에서 공통으로 사용하는 표시 규칙입니다.")}
          options={[
            { value: "nickname_then_full_name", label: t("별명이 있으면 별명으로, 없으면 본명으로") },
            { value: "full_name", label: t("본명") },
            { value: "username", label: t("사용자명") },
          ]}
          value={draft.userNameDisplay}
          onChange={(userNameDisplay) => edit({ userNameDisplay })}
        />
      </ConsoleCard>
      <SwitchCard
        title={t("사용자가 보관된 채널을 볼 수 있도록 허용")}
        description={t("보관 전에 참여했던 사용자만 읽기 전용으로 채널 기록을 볼 수 있습니다.")}
        checked={draft.allowArchivedChannelView}
        onChange={(allowArchivedChannelView) => edit({ allowArchivedChannelView })}
      />
      <SwitchCard
        title={t("전자우편 주소 표시")}
        description={t("끄면 슈퍼 관리자를 제외한 사용자에게 다른 구성원의 이메일 주소를 숨깁니다.")}
        checked={draft.showEmailAddresses}
        onChange={(showEmailAddresses) => edit({ showEmailAddresses })}
      />
      <SwitchCard
        title={t("본명 표시")}
        description={t("끄면 슈퍼 관리자를 제외한 사용자에게 본명 대신 사용자명을 표시합니다.")}
        checked={draft.showFullNames}
        onChange={(showFullNames) => edit({ showFullNames })}
      />
      <SwitchCard
        title={t("커스텀 상태")}
        description={t("사용자가 상태 문구와 상태 아이콘을 설정할 수 있게 합니다.")}
        checked={draft.customStatusesEnabled}
        onChange={(customStatusesEnabled) => edit({ customStatusesEnabled })}
      />
      <SwitchCard
        title={t("마지막 활동 시간")}
        description={t("사용자가 다른 구성원의 마지막 온라인 시간을 볼 수 있게 합니다.")}
        checked={draft.lastActiveTimeEnabled}
        onChange={(lastActiveTimeEnabled) => edit({ lastActiveTimeEnabled })}
      />
      <SwitchCard
        title={t("채널 읽음 확인")}
        description={t(
          "활성화하면 채널에서 작성자가 자신의 메시지를 읽은 구성원 수를 볼 수 있습니다. 다이렉트 메시지는 항상 읽음 확인을 제공합니다.",
        )}
        checked={draft.channelReadReceiptsEnabled}
        onChange={(channelReadReceiptsEnabled) => edit({ channelReadReceiptsEnabled })}
      />
      <ConsoleCard>
        <TextField
          type="time"
          required
          label={t("사용자 통계 갱신 시간")}
          help={t("서버 현지 시간 기준 24시간 형식(HH:MM)입니다.")}
          value={draft.userStatisticsUpdateTime}
          onChange={(userStatisticsUpdateTime) => edit({ userStatisticsUpdateTime })}
        />
      </ConsoleCard>
    </ConsoleForm>
  );
}
