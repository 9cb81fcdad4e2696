import "./ChannelManagementDialog.css";
import { useCore, useSlice } from "../../core/context";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { mayLeave } from "../../core/navigation/may-leave";
import { navigate } from "../../core/navigation/navigate";
import { findChannel } from "../../core/team/team";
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
  const wantedId = useSlice(({ team, view: { route, conversation } }) =>
    route.kind === "channel-management" && route.channelId !== null
      ? route.channelId
      : findChannel(team.bootstrap, conversation?.id)?.id,
  );
  const { channels, selectedId, management, isBusy, error, loadFailure, change } =
    useChannelManagement(wantedId);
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
        {channels && selectedId !== undefined && (
          <SelectField
            label={t("관리할 채널")}
            options={channels.map(({ id, displayName, archivedAt }) => ({
              value: id,
              label: archivedAt === null ? displayName : `${displayName} · ${t("보관됨")}`,
            }))}
            value={selectedId}
            onChange={(id) => {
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
