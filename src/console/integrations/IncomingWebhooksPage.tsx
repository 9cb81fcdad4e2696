/*
 * Lets an administrator add incoming webhooks, switch them on and off and delete them. The
 * useIntegrations object holds the list and carries each change, while the draft of a new webhook
 * lives in useNewEntry. Creating one returns its URL, which is handed over as a secret and shown
 * on the card of the webhook it belongs to. The form depends on canManage and on the team's
 * switches, which come with the list. The cards do not wait for those switches, so existing
 * webhooks can still be changed or deleted when the feature is off.
 */
import {
  createIncomingWebhook,
  deleteIncomingWebhook,
  listIncomingWebhooks,
  updateIncomingWebhook,
} from "../../api/console/webhooks";
import {
  maxIntegrationDescriptionLength,
  maxIntegrationNameLength,
} from "../../contracts/console/integrations";
import type { IncomingWebhook } from "../../contracts/console/webhooks";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { SelectField } from "../../ui/SelectField";
import { SwitchRow } from "../../ui/SwitchRow";
import { TextField } from "../../ui/TextField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { formatConsoleDateTime } from "../frame/console-texts";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { useNewEntry } from "../frame/useNewEntry";
import { IntegrationCard, IntegrationList } from "./IntegrationList";
import { IntegrationNotes } from "./IntegrationNotes";
import { SwitchAndRemove } from "./SwitchAndRemove";
import { useChannelChoices } from "./useChannelChoices";
import { useIntegrations } from "./useIntegrations";

/**
 * The draft starts without a channel, so the person has to pick one, and without leave to post
 * under other names, so that is granted only on purpose.
 */
const emptyWebhook = { name: "", description: "", channelId: "", allowDisplayNameOverride: false };

/** Addresses at which outside systems post into a channel. */
export function IncomingWebhooksPage() {
  const t = useTranslate();
  const language = useLanguage();
  const webhooks = useIntegrations({
    key: "incoming-webhooks",
    list: listIncomingWebhooks,
    entriesOf: (page) => page.webhooks,
    // The same id is used for isBusy, for secretsOf and as the owner of a new URL. These have to
    // agree, or a card would miss its own URL.
    idOf: ({ id }) => id,
    failed: "인커밍 웹훅을 불러오지 못했습니다.",
    secretNote: "이 URL은 지금 한 번만 보입니다. 창을 닫으면 다시 볼 수 없습니다.",
  });
  const { page, entries } = webhooks;
  const channels = useChannelChoices();
  const { draft, setDraft, isMaking, make } = useNewEntry(emptyWebhook);
  // Changes only the fields given and builds on the latest draft, so choosing a channel keeps the
  // name typed just before.
  const type = (part: Partial<typeof draft>) => setDraft((now) => ({ ...now, ...part }));

  const create = () => {
    // Trimmed once for the request, the test and the failure text. If the test used the name as
    // typed, "Deploy " would not match a webhook listed as "Deploy".
    const name = draft.name.trim();
    // This goes through reveal, not make as for bots, because the reply holds a URL that has to be
    // shown. The test also asks for isNew: an older webhook may have the same name and channel,
    // and would otherwise be taken for the one just made.
    return make((id) =>
      webhooks.reveal(
        id,
        async () => {
          // The draft is spread first, so that the trimmed name and description replace the typed
          // ones. In the other order the spaces would be sent.
          const { webhook, url } = await createIncomingWebhook({
            ...draft,
            name,
            description: draft.description.trim(),
          });
          // The owner is the id that the server gave the webhook, not the one from useNewEntry,
          // since the card asks for its secrets by webhook.id. While no such card is listed,
          // IntegrationList shows the URL above the cards.
          return { ownerId: webhook.id, text: url };
        },
        (made, isNew) => isNew && made.name === name && made.channelId === draft.channelId,
        { of: name, otherwise: "웹훅을 만들지 못했습니다." },
      ),
    );
  };
  // Only enabled changes, but the request carries the other editable fields too, taken from the
  // webhook that the callback is handed. The channel is not sent.
  const toggle = (webhook: IncomingWebhook) =>
    webhooks.save(
      webhook,
      { enabled: !webhook.enabled },
      ({ id, name, description, allowDisplayNameOverride, enabled }) =>
        updateIncomingWebhook(id, { name, description, allowDisplayNameOverride, enabled }),
      { of: webhook.name, otherwise: "웹훅 상태를 바꾸지 못했습니다." },
    );
  // No test on the list is passed here: the id alone says which webhook is to go.
  const remove = ({ id, name }: IncomingWebhook) =>
    webhooks.remove(id, () => deleteIncomingWebhook(id), {
      of: name,
      otherwise: "웹훅을 삭제하지 못했습니다.",
    });

  return (
    <SystemConsolePageFrame
      section="incoming-webhooks"
      action={webhooks}
      description={t("외부 시스템이 URL 하나로 지정한 채널에 메시지를 올립니다.")}
    >
      {page && (
        <IntegrationNotes
          canManage={page.canManage}
          isOn={page.enableIncomingWebhooks}
          forbidden={t("웹훅을 관리하려면 워크스페이스 관리자 권한이 필요합니다.")}
          off={t("통합 관리에서 인커밍 웹훅이 꺼져 있습니다. 기존 웹훅도 동작하지 않습니다.")}
        />
      )}
      {page?.canManage && (
        <ConsoleCard title={t("웹훅 추가")}>
          <form
            className="console-card-form"
            data-unsaved={isMaking || undefined}
            onSubmit={(event) => {
              event.preventDefault();
              // The select offers an empty choice and is not marked as required, so the browser
              // does not hold the form back. The button is disabled without a channel, and this
              // check keeps the rule for the form itself.
              if (draft.channelId) void create();
            }}
          >
            <TextField
              label={t("이름")}
              required
              maxLength={maxIntegrationNameLength}
              placeholder={t("배포 알림")}
              help={t("메시지에는 이 이름과 BOT 표시가 함께 보입니다.")}
              value={draft.name}
              onChange={(name) => type({ name })}
            />
            <SelectField
              label={t("게시할 채널")}
              help={t("내가 속한 채널만 지정할 수 있습니다.")}
              options={[{ value: "", label: t("채널 선택") }, ...channels]}
              value={draft.channelId}
              onChange={(channelId) => type({ channelId })}
            />
            <TextField
              label={t("설명")}
              maxLength={maxIntegrationDescriptionLength}
              value={draft.description}
              onChange={(description) => type({ description })}
            />
            <SwitchRow
              title={t("표시 이름 변경 허용")}
              description={t(
                page.enableWebhookDisplayNameOverride
                  ? "이 웹훅이 임의의 이름으로 게시할 수 있습니다. 구성원 사칭에 쓰일 수 있습니다."
                  : "통합 관리에서 전역 스위치를 먼저 켜야 합니다.",
              )}
              disabled={!page.enableWebhookDisplayNameOverride}
              checked={draft.allowDisplayNameOverride}
              onChange={(allowDisplayNameOverride) => type({ allowDisplayNameOverride })}
            />
            <ActionButton
              type="submit"
              kind="primary"
              busy={isMaking}
              busyLabel={t("만드는 중…")}
              disabled={!page.enableIncomingWebhooks || draft.channelId === ""}
            >
              {t("웹훅 만들기")}
            </ActionButton>
          </form>
        </ConsoleCard>
      )}
      <IntegrationList
        title={t("웹훅 목록")}
        empty={t("아직 웹훅이 없습니다.")}
        integrations={webhooks}
        ids={entries?.map(({ id }) => id)}
      >
        {entries?.map((webhook) => {
          const { id, enabled, lastUsedAt } = webhook;
          // A webhook that has not been called yet has no moment to format, so it gets a text of
          // its own.
          const used = lastUsedAt
            ? `${t("마지막 사용")}: ${formatConsoleDateTime(t, lastUsedAt, language)}`
            : t("사용 이력 없음");
          // Being switched on is the usual state and has no badge. A webhook that is on and may
          // not change its name therefore shows none, and one that is off but may change it shows
          // two.
          return (
            <IntegrationCard
              key={id}
              name={webhook.name}
              code={`#${webhook.channelDisplayName}`}
              badges={[
                ...(enabled ? [] : [t("사용 중지됨")]),
                ...(webhook.allowDisplayNameOverride ? [t("이름 변경 허용")] : []),
              ]}
              description={webhook.description}
              meta={`${t("토큰 끝 4자")}: …${webhook.tokenHint} · ${used}`}
              secrets={webhooks.secretsOf([id])}
              footer={
                <SwitchAndRemove
                  of={webhook.name}
                  isOn={enabled}
                  disabled={webhooks.isBusy(id)}
                  onToggle={() => void toggle(webhook)}
                  onRemove={() => void remove(webhook)}
                />
              }
            />
          );
        })}
      </IntegrationList>
    </SystemConsolePageFrame>
  );
}
