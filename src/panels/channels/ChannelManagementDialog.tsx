/*
 * Shows the settings of one managed channel, with a selector to switch to another. The choice
 * lives in the route and not in local state: picking a channel navigates, the route gives namedId,
 * and useChannelManagement answers with the selected id and its data. The sections for details,
 * members and archiving all send their requests through the same change function. Loading,
 * failure, an empty list and a missing channel each have their own display.
 */
import "./ChannelManagementDialog.css";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { mayLeave } from "../../core/navigation/may-leave";
import { navigate } from "../../core/navigation/navigate";
import { getShownChannel } from "../../core/navigation/view";
import { useTranslate } from "../../language/useTranslate";
import { buildChannelSettingsPath } from "../../lib/routes";
import { Callout } from "../../ui/Callout";
import { Dialog } from "../../ui/Dialog";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { SelectField } from "../../ui/SelectField";
import { ArchiveSection } from "./ArchiveSection";
import { ChannelDetailsForm } from "./ChannelDetailsForm";
import { ManagedMembers } from "./ManagedMembers";
import { ManagementSection } from "./ManagementSection";
import { useChannelManagement } from "./useChannelManagement";

/** All settings of the channels that a person manages. */
export function ChannelManagementDialog() {
  const t = useTranslate();
  const core = useCore();
  // A route of another kind and a settings route without a channel both end as undefined, the
  // hook's form of "none named".
  const namedId = useSlice(({ view: { route } }) =>
    route.kind === "channel-management" ? (route.channelId ?? undefined) : undefined,
  );
  // The channel on display, which the hook gets as a second candidate beside the named one.
  const openId = useSlice(({ team, view }) => getShownChannel(team.bootstrap, view)?.id);
  const { channels, selectedId, management, isBusy, error, loadFailure, change } = useChannelManagement(
    namedId,
    openId,
  );
  // Needs a loaded list, so the message does not flash up while loading, and a list with entries,
  // since an empty one has its own text. While it holds, the selector gets an extra blank option
  // to match its empty value.
  const isMissing = channels !== undefined && channels.length > 0 && selectedId === undefined;
  // Passed to all three sections, so each can see what is under way and none keeps a busy state
  // separately from the others.
  const shared = { isBusy, onChange: change };
  return (
    <Dialog
      size="large"
      eyebrow={t("대화 공간 설정")}
      title={t("채널 관리")}
      error={error}
      onClose={useDialogClose()}
    >
      <div className="channel-management">
        {loadFailure && (
          <Callout kind="danger" onRetry={loadFailure.retry}>
            {loadFailure.text}
          </Callout>
        )}
        {!channels && !loadFailure && <Loading text={t("관리할 채널을 불러오는 중…")} shape="fields" />}
        {channels?.length === 0 && (
          <EmptyState icon="settings" title={t("관리 권한이 있는 채널이 없습니다.")} />
        )}
        {isMissing && <Callout kind="danger">{t("이 채널을 찾을 수 없거나 접근 권한이 없습니다.")}</Callout>}
        {channels && channels.length > 0 && (
          <SelectField
            label={t("관리할 채널")}
            options={[
              ...(isMissing ? [{ value: "", label: t("관리할 채널을 선택하세요.") }] : []),
              ...channels.map(({ id, displayName, archivedAt }) => ({
                value: id,
                label: archivedAt === null ? displayName : `${displayName} · ${t("보관됨")}`,
              })),
            ]}
            value={selectedId ?? ""}
            onChange={(id) => {
              // The question comes before navigating because another channel changes the keys of
              // the form and of the member list, which mounts them afresh and discards what was
              // typed. If the answer is no, the route stays, and with it the selected value.
              // Replacing the history entry keeps a walk through several channels from piling up
              // steps for the back button.
              if (mayLeave(core, "dialog")) navigate(core, buildChannelSettingsPath(id), { replace: true });
            }}
          />
        )}
        {selectedId !== undefined && !management && !loadFailure && (
          <Loading text={t("채널 정보를 불러오는 중…")} shape="fields" />
        )}
        {management && (
          <>
            <ManagementSection
              title={t("채널 정보")}
              description={t("채널 이름과 ID를 변경합니다.")}
              mark={management.channel.archivedAt === null ? undefined : t("보관됨")}
            >
              <ChannelDetailsForm key={selectedId} channel={management.channel} {...shared} />
            </ManagementSection>
            <ManagedMembers key={`members ${selectedId}`} management={management} {...shared} />
            <ArchiveSection channel={management.channel} {...shared} />
          </>
        )}
      </div>
    </Dialog>
  );
}
