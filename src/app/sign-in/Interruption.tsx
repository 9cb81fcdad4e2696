import type { ComponentProps } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { startOver } from "../start-over";
import type { Interruption as Reason } from "../web-root";
import { AuthCard } from "./AuthCard";
import { SignInRouter } from "./SignInRouter";

interface InterruptionProps extends ComponentProps<typeof SignInRouter> {
  reason: Reason;
}

/** Stands over an open team while its person is not signed in. The team goes on as it was as soon as they are. */
export function Interruption({ reason, ...signIn }: InterruptionProps) {
  const t = useTranslate();
  if (reason === "somebody-else") {
    return (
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
    );
  }
  return (
    <SignInRouter
      {...signIn}
      isOverTeam
      reason={t("로그인이 끝났습니다. 다시 로그인하면 쓰던 글과 화면이 그대로 이어집니다.")}
    />
  );
}
