import "../ConnectionErrorScreen.css";
import type { ComponentProps } from "react";
import type { Bootstrap } from "../../contracts/bootstrap";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { startOver } from "../start-over";
import type { Interruption as Reason } from "../web-root";
import { AuthCard } from "./AuthCard";
import { LostTeamWords } from "./LostTeamWords";
import { PageCover } from "./PageCover";
import { SignInRouter } from "./SignInRouter";

interface InterruptionProps extends ComponentProps<typeof SignInRouter> {
  reason: Reason;
}

/** Stands over an open team while its person is not signed in. The team goes on as it was as soon as they are. */
export function Interruption({ reason, ...signIn }: InterruptionProps) {
  const t = useTranslate();
  return (
    <PageCover label={t("로그인이 필요합니다")}>
      {reason === "somebody-else" ? (
        <AuthCard
          branding={signIn.branding}
          eyebrow={t("이 페이지는 멈추었습니다")}
          heading={t("다른 계정으로 로그인되어 있습니다")}
          line={t("여기에 쓰던 글은 그 글을 쓴 계정에 남아 있습니다. 지금 계정으로 쓰려면 새로 불러오세요.")}
        >
          <Button kind="primary" onClick={startOver}>
            {t("새로 불러오기")}
          </Button>
        </AuthCard>
      ) : (
        <SignInRouter
          {...signIn}
          isOverTeam
          reason={t("로그인이 끝났습니다. 다시 로그인하면 쓰던 글과 화면이 그대로 이어집니다.")}
        />
      )}
    </PageCover>
  );
}

/** Says that the open team was closed to the person, and waits: whatever they type must not reach the next one. */
export function LostTeamScreen({ bootstrap, openNext }: { bootstrap: Bootstrap; openNext: () => void }) {
  const t = useTranslate();
  const { name } = bootstrap.organization;
  return (
    <main className="center-screen">
      <section className="login-card" role="alert">
        <h1>{t(`${name} 팀에서 제외되었습니다`, `You are no longer in ${name}`)}</h1>
        <p>{t("이 팀의 대화를 더 볼 수 없습니다.")}</p>
        <LostTeamWords bootstrap={bootstrap} />
        <Button kind="primary" onClick={openNext}>
          {t("다른 팀 열기")}
        </Button>
      </section>
    </main>
  );
}
