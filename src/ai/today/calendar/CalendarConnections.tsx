/*
 * Lists the connected calendars with their access and offers to disconnect them, add write access
 * or connect another provider. Connections and available providers come from the shared today
 * state. All three wishes run through one action: disconnecting is done in place, while reading
 * and writing lead to the provider's consent. Because the action is shared, one running change
 * disables every button here.
 */
import { authorizeAiCalendar } from "../../../api/ai/calendar";
import type { CloudProvider } from "../../../contracts/ai/connectors";
import { useCore } from "../../../core/context";
import { useFeatureState } from "../../../core/feature-state";
import { useTranslate } from "../../../language/useTranslate";
import { describeRefusal } from "../../../lib/describe-refusal";
import { Button } from "../../../ui/Button";
import { Callout } from "../../../ui/Callout";
import { useAction } from "../../../ui/useAction";
import { leaveForConsent } from "../../leave-for-consent";
import { useFailureTeller } from "../../panel/KeptView";
import { today } from "../today";
import { disconnectCalendar } from "./connections";

/**
 * Short names for a connection that exists; EventFields labels its calendar options with them too.
 */
export const providerNames = { google: "Google", microsoft: "Microsoft" } as const;
/**
 * Names of the calendar products, used where the person is about to connect or give consent.
 */
const calendarNames = { google: "Google Calendar", microsoft: "Microsoft Outlook" } as const;

/** The calendars of the day, and the ways to connect more. */
export function CalendarConnections({ canWrite }: { canWrite: boolean }) {
  const t = useTranslate();
  const core = useCore();
  const tell = useFailureTeller();
  const { connections, availableProviders } = useFeatureState(today, ({ calendars }) => calendars);
  // One action serves all buttons, with the wish deciding the path. The authorize call is handed
  // over as a function, so leaveForConsent decides when it runs. The failure handler gets the same
  // arguments back and uses the wish to choose between the disconnect and the connect message.
  const change = useAction(
    (provider: CloudProvider, wish: "read" | "write" | "disconnect") =>
      wish === "disconnect"
        ? disconnectCalendar(core, provider)
        : leaveForConsent(core, calendarNames[provider], () => authorizeAiCalendar(provider, wish)),
    (failure, _, wish) =>
      tell(
        describeRefusal(
          failure,
          wish === "disconnect"
            ? t("캘린더 연결을 해제하지 못했습니다.")
            : t("캘린더 연결을 시작하지 못했습니다."),
        ),
      ),
  );
  const question = t("이 캘린더 연결을 해제할까요? 저장된 인증 토큰과 일정 캐시가 삭제됩니다.");
  // Keeps a provider that is already connected from being offered again: with google connected and
  // both available, only the Microsoft button is drawn.
  const isConnected = (provider: CloudProvider) => connections.some((one) => one.provider === provider);
  return (
    <>
      <div className="today-calendars">
        {connections.map(({ provider, writeEnabled }) => {
          // A read-only connection also gets the button for write access, provided canWrite allows
          // it; that button asks for consent again with "write".
          const access = writeEnabled ? t("읽기·쓰기") : t("읽기 전용");
          return (
            <span key={provider}>
              <Button
                small
                kind="quiet"
                title={t("연결 해제", "Disconnect")}
                disabled={change.busy}
                onClick={() => {
                  // confirm blocks until answered, and cancelling leaves the connection untouched.
                  if (confirm(question)) void change.run(provider, "disconnect");
                }}
              >
                {`${providerNames[provider]} · ${access}`}
              </Button>
              {canWrite && !writeEnabled && (
                <Button
                  small
                  kind="quiet"
                  icon="pencil"
                  disabled={change.busy}
                  onClick={() => void change.run(provider, "write")}
                >
                  {t("쓰기 권한 추가")}
                </Button>
              )}
            </span>
          );
        })}
        {availableProviders
          .filter((provider) => !isConnected(provider))
          .map((provider) => (
            <Button
              key={provider}
              small
              icon="link"
              disabled={change.busy}
              onClick={() => void change.run(provider, "read")}
            >
              {t(`${calendarNames[provider]} 연결`, `Connect ${calendarNames[provider]}`)}
            </Button>
          ))}
      </div>
      {change.error && <Callout kind="danger">{change.error}</Callout>}
    </>
  );
}
