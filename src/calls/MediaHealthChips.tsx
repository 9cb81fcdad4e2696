/*
 * Turns the measured flow of sound and picture into one chip for each kind. The two directions of
 * a kind are judged together to a single state, which picks both the chip's text and its CSS
 * class. The title spells out each direction separately.
 */
import type { KnownText } from "../language/texts";
import { useTranslate } from "../language/useTranslate";
import type { CallState, MediaFlow, MediaHealth } from "./call-state";

type Kind = keyof MediaHealth;

/**
 * The inner keys are also the return type of judge, so a new state must get a text for both kinds
 * before the code compiles.
 */
const texts: Record<
  Kind,
  Record<"off" | "theirsOff" | "both" | "stalled" | "received" | "waiting", KnownText>
> = {
  audio: {
    off: "마이크 꺼짐",
    theirsOff: "상대 마이크 꺼짐",
    both: "음성 송수신 확인",
    stalled: "음성 끊김 감지",
    received: "음성 수신 확인",
    waiting: "음성 확인 중",
  },
  video: {
    off: "카메라 꺼짐",
    theirsOff: "상대 카메라 꺼짐",
    both: "영상 송수신 확인",
    stalled: "영상 끊김 감지",
    received: "영상 수신 확인",
    waiting: "영상 확인 중",
  },
};

/**
 * Words for a single direction, used only in the title of a chip.
 */
const flowNames: Record<MediaFlow, KnownText> = {
  flowing: "확인됨",
  off: "꺼짐",
  stalled: "끊김 감지",
  waiting: "확인 중",
};

/**
 * The first match wins, so the order is the rule. A device that is off goes before a stall, and
 * one's own before the other side's: outgoing "off" with incoming "stalled" is "off".
 */
function judge(health: MediaHealth[Kind] | undefined): keyof (typeof texts)[Kind] {
  if (health === undefined) return "waiting";
  const { incoming, outgoing } = health;
  if (outgoing === "off") return "off";
  if (incoming === "off") return "theirsOff";
  if (incoming === "flowing" && outgoing === "flowing") return "both";
  // One stalled direction is enough: incoming "flowing" with outgoing "stalled" does not count as
  // received.
  if (incoming === "stalled" || outgoing === "stalled") return "stalled";
  // Only what arrives here counts now. Incoming "flowing" with outgoing "waiting" gives
  // "received", while the reverse gives "waiting".
  return incoming === "flowing" ? "received" : "waiting";
}

/** Whether each side really hears and sees the other. */
export function MediaHealthChips({ mode, mediaHealth }: Pick<CallState, "mode" | "mediaHealth">) {
  const t = useTranslate();
  const kinds: Kind[] = mode === "video" ? ["audio", "video"] : ["audio"];
  return (
    // biome-ignore lint/a11y/useSemanticElements: nothing here is filled in
    <div className="call-health" role="group" aria-label={t("미디어 전달 상태")}>
      {kinds.map((kind) => {
        // Undefined until the first report. It then reads as "waiting" both in judge and in the
        // title, so the two agree.
        const health = mediaHealth?.[kind];
        const state = judge(health);
        const name = kind === "video" ? t("영상") : t("음성");
        const [out, back] = [
          t(flowNames[health?.outgoing ?? "waiting"]),
          t(flowNames[health?.incoming ?? "waiting"]),
        ];
        return (
          <span
            key={kind}
            className={`call-health-chip ${state}`}
            title={t(
              `내 ${name} 전달: ${out} · 상대 ${name} 수신: ${back}`,
              `My ${name} sent: ${out} · their ${name} received: ${back}`,
            )}
          >
            {t(texts[kind][state])}
          </span>
        );
      })}
    </div>
  );
}
