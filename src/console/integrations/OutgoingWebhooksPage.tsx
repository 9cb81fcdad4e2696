/*
 * Lists the outgoing webhooks and lets people who may manage them add, switch, remove and inspect
 * them. useIntegrations holds the loaded page and its entries, and the changes made here go
 * through its save, remove, run and reveal, so busy marks and failures are kept in one place and
 * shown by the page frame, the list and the cards. The delivery history is the exception: it is
 * read on request and kept in this component's own state. The form for a new webhook is drawn only
 * once the page has loaded and says canManage.
 */
import { useState } from "react";
import {
  createOutgoingWebhook,
  deleteOutgoingWebhook,
  listOutgoingWebhookDeliveries,
  listOutgoingWebhooks,
  updateOutgoingWebhook,
} from "../../api/console/webhooks";
import type { OutgoingWebhook, WebhookDelivery } from "../../contracts/console/webhooks";
import { useCore } from "../../core/context";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { formatConsoleDateTime } from "../frame/console-texts";
import { SystemConsolePageFrame } from "../frame/SystemConsolePageFrame";
import { CardButton } from "./CardButton";
import { IntegrationCard, IntegrationList } from "./IntegrationList";
import { IntegrationNotes } from "./IntegrationNotes";
import { NewOutgoingWebhook } from "./NewOutgoingWebhook";
import { SwitchAndRemove } from "./SwitchAndRemove";
import { triggerModes } from "./trigger-modes";
import { useIntegrations } from "./useIntegrations";
import { WebhookDeliveries } from "./WebhookDeliveries";

/** Outside addresses to which messages of a channel are passed on. */
export function OutgoingWebhooksPage() {
  const t = useTranslate();
  const core = useCore();
  const language = useLanguage();
  const webhooks = useIntegrations({
    key: "outgoing-webhooks",
    list: listOutgoingWebhooks,
    entriesOf: (page) => page.webhooks,
    idOf: ({ id }) => id,
    failed: "아웃고잉 웹훅을 불러오지 못했습니다.",
    secretNote: "이 서명 키는 지금 한 번만 보입니다. 받는 쪽에 설정하세요.",
  });
  const { page, entries } = webhooks;
  // One history at a time: it carries the id of its webhook, so that just the matching card draws
  // it, and opening another replaces it. It is undefined until somebody first asks for a history.
  const [shown, setShown] = useState<{ webhookId: string; deliveries: readonly WebhookDelivery[] }>();

  // The update sends the name, description, words and mode along with the switched flag. The
  // channel and the target address are not part of what it sends.
  const toggle = (webhook: OutgoingWebhook) =>
    webhooks.save(
      webhook,
      { enabled: !webhook.enabled },
      ({ id, name, description, triggerWords, triggerMode, enabled }) =>
        updateOutgoingWebhook(id, { name, description, triggerWords, triggerMode, enabled }),
      { of: webhook.name, otherwise: "웹훅 상태를 바꾸지 못했습니다." },
    );
  const remove = ({ id, name }: OutgoingWebhook) =>
    webhooks.remove(id, () => deleteOutgoingWebhook(id), {
      of: name,
      otherwise: "웹훅을 삭제하지 못했습니다.",
    });
  // Runs under the webhook's own id, the same id by which the card's buttons ask isBusy. Pressing
  // the button again reads the history afresh.
  const showDeliveries = ({ id: webhookId, name }: OutgoingWebhook) =>
    webhooks.run(
      webhookId,
      async () => {
        // If this call fails, the two lines below do not run, so a history already on display
        // stays as it was and nothing is announced.
        const deliveries = await listOutgoingWebhookDeliveries(webhookId);
        setShown({ webhookId, deliveries });
        // The list appears further down in the card without the focus moving there, so the result
        // is also spoken, with the webhook's name and whether there is any history.
        core.speak(`${name}: ${t(deliveries.length > 0 ? "전달 이력" : "전달 이력 없음")}`);
      },
      { otherwise: "전달 이력을 불러오지 못했습니다." },
    );
  // Builds the card's line of details; parts that do not apply are left out, not left blank. With
  // the words deploy and release, no delivery yet and 2 failures in a row, it joins four parts:
  // the words, the mode, the note that nothing was delivered, and the count 2. Without words, one
  // note about all messages takes the place of both words and mode, and a count of 0 adds nothing.
  const describe = ({ triggerWords, triggerMode, lastDeliveredAt, consecutiveFailures }: OutgoingWebhook) =>
    [
      ...(triggerWords.length > 0
        ? [`${t("트리거 단어")}: ${triggerWords.join(", ")}`, t(triggerModes[triggerMode])]
        : [t("채널의 모든 메시지")]),
      lastDeliveredAt
        ? `${t("마지막 전달")}: ${formatConsoleDateTime(t, lastDeliveredAt, language)}`
        : t("전달 이력 없음"),
      ...(consecutiveFailures > 0 ? [`${t("연속 실패")}: ${consecutiveFailures}`] : []),
    ].join(" · ");

  return (
    <SystemConsolePageFrame
      section="outgoing-webhooks"
      action={webhooks}
      description={t("공개 채널의 메시지를 외부 주소로 전달합니다. 대화 내용이 조직 밖으로 나갑니다.")}
    >
      {page && (
        <IntegrationNotes
          canManage={page.canManage}
          isOn={page.enableOutgoingWebhooks}
          forbidden={t("웹훅을 관리하려면 워크스페이스 관리자 권한이 필요합니다.")}
          off={t("통합 관리에서 아웃고잉 웹훅이 꺼져 있습니다. 기존 웹훅도 동작하지 않습니다.")}
        />
      )}
      {page?.canManage && (
        <NewOutgoingWebhook
          disabled={!page.enableOutgoingWebhooks}
          onCreate={(newId, webhook) =>
            webhooks.reveal(
              newId,
              async () => {
                // The signing secret arrives with the answer to this call. It is handed on under
                // the new webhook's id, the id by which its card later asks secretsOf. The test
                // that follows recognises the webhook among new entries by name and channel, which
                // works on the name as the form trimmed it.
                const created = await createOutgoingWebhook(webhook);
                return { ownerId: created.webhook.id, text: created.signingSecret };
              },
              (made, isNew) => isNew && made.name === webhook.name && made.channelId === webhook.channelId,
              {
                of: webhook.name,
                codes: { OUTGOING_WEBHOOK_FORBIDDEN: "웹훅을 만들지 못했습니다." },
                prefixes: {
                  OUTGOING_WEBHOOK_:
                    "이 주소로는 보낼 수 없습니다. https 공인 주소이거나 허용 목록에 있어야 합니다.",
                },
                otherwise: "웹훅을 만들지 못했습니다.",
              },
            )
          }
        />
      )}
      <IntegrationList
        title={t("웹훅 목록")}
        empty={t("아직 웹훅이 없습니다.")}
        integrations={webhooks}
        ids={entries?.map(({ id }) => id)}
      >
        {entries?.map((webhook) => {
          const { id, enabled } = webhook;
          return (
            <IntegrationCard
              key={id}
              name={webhook.name}
              code={`#${webhook.channelDisplayName} → ${webhook.targetUrl}`}
              badges={enabled ? [] : [t("사용 중지됨")]}
              meta={describe(webhook)}
              secrets={webhooks.secretsOf([id])}
              footer={
                <>
                  <CardButton
                    of={webhook.name}
                    disabled={webhooks.isBusy(id)}
                    onClick={() => void showDeliveries(webhook)}
                  >
                    {t("전달 이력")}
                  </CardButton>
                  <SwitchAndRemove
                    of={webhook.name}
                    isOn={enabled}
                    disabled={webhooks.isBusy(id)}
                    onToggle={() => void toggle(webhook)}
                    onRemove={() => void remove(webhook)}
                  />
                </>
              }
            >
              {shown?.webhookId === id && <WebhookDeliveries deliveries={shown.deliveries} />}
            </IntegrationCard>
          );
        })}
      </IntegrationList>
    </SystemConsolePageFrame>
  );
}
