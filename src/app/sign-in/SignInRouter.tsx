/*
 * Picks the sign-in screen and publishes the reason for signing in to whatever it picks. A sign-up
 * or reset link wins over everything else, then the person's choice of a local account, then the
 * configured mode. Path and choice are held in state, so the screens move on through callbacks
 * without a page load.
 */
import "../../ui/forced-colors.css";
import { type ReactNode, useState } from "react";
import type { AuthMode, Branding, RegistrationFlags } from "../../contracts/site";
import type { SignIn } from "../web-root";
import { DevSignInScreen } from "./DevSignInScreen";
import { LdapSignInScreen } from "./LdapSignInScreen";
import { LocalSignInScreen } from "./LocalSignInScreen";
import { PasswordResetScreen } from "./PasswordResetScreen";
import { RegistrationScreen } from "./RegistrationScreen";
import { SignInReason } from "./reason";
import { SsoSignInScreen } from "./SsoSignInScreen";

interface SignInRouterProps {
  authMode: AuthMode;
  registration: RegistrationFlags;
  branding: Branding;
  onSignIn: SignIn;
  /** Stands above the form. */
  reason?: string | undefined;
  /** An open team waits behind it. */
  isOverTeam?: boolean;
}

/** Chooses the screen by the address first, then by how people sign in here. */
export function SignInRouter({ reason, ...entrance }: SignInRouterProps) {
  return (
    <SignInReason value={reason}>
      <SignInScreen {...entrance} />
    </SignInReason>
  );
}

function SignInScreen({
  authMode,
  registration,
  branding,
  onSignIn,
  isOverTeam = false,
}: Omit<SignInRouterProps, "reason">) {
  // Read once, at the first draw. Later calls of replaceState go unnoticed here, so leaveLink has
  // to set the path as well.
  const [path, setPath] = useState(location.pathname);
  const [usesLocal, setUsesLocal] = useState(false);
  // Development mode never offers local accounts, even with the flag on.
  const hasLocal = registration.localLoginEnabled && authMode !== "development";
  /** What a link was for is done, or was already: its account is one of this server alone. */
  const leaveLink = () => {
    history.replaceState(null, "", "/");
    setPath("/");
    // Without local accounts this is false, and the configured mode's screen follows.
    setUsesLocal(hasLocal);
  };

  if (path === "/register") {
    return <RegistrationScreen branding={branding} onSignIn={onSignIn} onLeave={leaveLink} />;
  }
  if (path === "/password-reset") return <PasswordResetScreen branding={branding} onLeave={leaveLink} />;
  if (usesLocal) {
    return (
      <LocalSignInScreen
        branding={branding}
        allowSignup={registration.localSignupEnabled}
        onBack={() => setUsesLocal(false)}
        onSignIn={onSignIn}
      />
    );
  }
  // Undefined removes the button from the screens that get it.
  const onUseLocal = hasLocal ? () => setUsesLocal(true) : undefined;
  // The Record type makes a new mode without a screen a type error. The elements are merely
  // described here; React mounts just the one returned.
  const screens: Record<AuthMode, ReactNode> = {
    development: <DevSignInScreen branding={branding} onSignIn={onSignIn} />,
    ldap: <LdapSignInScreen branding={branding} onSignIn={onSignIn} onUseLocal={onUseLocal} />,
    oidc: <SsoSignInScreen branding={branding} isOverTeam={isOverTeam} onUseLocal={onUseLocal} />,
  };
  return screens[authMode];
}
