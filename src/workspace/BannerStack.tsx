import "./BannerStack.css";
import { useLayoutEffect, useRef } from "react";
import { useCore, useSlice } from "../core/context";
import { reclaimConnection } from "../core/live/reclaim";
import { navigate } from "../core/navigation/navigate";
import { Place } from "../core/Place";
import { useTranslate } from "../language/useTranslate";
import { buildSettingsPath } from "../lib/routes";
import { Button } from "../ui/Button";
import { Icon } from "../ui/Icon";

const heightProperty = "--app-banner-height";

/** What concerns the person outside of all conversations, a line each; it pushes down all that lies under it. */
export function BannerStack() {
  const t = useTranslate();
  const stack = useRef<HTMLElement>(null);
  useLayoutEffect(() => {
    const element = stack.current;
    if (element === null) return;
    const { style } = document.documentElement;
    const sizes = new ResizeObserver(() => style.setProperty(heightProperty, `${element.offsetHeight}px`));
    sizes.observe(element);
    return () => {
      sizes.disconnect();
      style.removeProperty(heightProperty);
    };
  }, []);
  return (
    <section ref={stack} className="banner-stack" aria-label={t("서비스 알림")}>
      <Place name="banner" />
      <CapacityBanner />
    </section>
  );
}

function CapacityBanner() {
  const t = useTranslate();
  const core = useCore();
  const isRefused = useSlice(({ connection }) => connection.refusedForCapacity);
  const isReclaiming = useSlice(({ connection }) => connection.reclaiming);
  if (!isRefused) return null;
  return (
    <div className="realtime-capacity-banner" role="alert">
      <Icon name="info" size={16} />
      <p>{t("이 계정의 실시간 연결이 많아 새 연결이 일시 중단되었습니다.")}</p>
      <Button kind="quiet" small disabled={isReclaiming} onClick={() => void reclaimConnection(core)}>
        {isReclaiming ? t("전환 중…") : t("이 창으로 연결 전환")}
      </Button>
      <Button kind="quiet" small onClick={() => navigate(core, buildSettingsPath("security"))}>
        {t("접속 기기 관리")}
      </Button>
    </div>
  );
}
