import { type ReactNode, useState } from "react";
import type { AuthMode, Branding, RegistrationFlags } from "../../contracts/site";
import type { SignIn } from "../web-root";
import { DevSignInScreen } from "./DevSignInScreen";
import { LdapSignInScreen } from "./LdapSignInScreen";
import { LocalSignInScreen } from "./LocalSignInScreen";
import { PasswordResetScreen } from "./PasswordResetScreen";
import { RegistrationScreen } from "./RegistrationScreen";
import { SsoSignInScreen } from "./SsoSignInScreen";

interface SignInRouterProps {
  authMode: AuthMode;
  registration: RegistrationFlags;
  branding: Branding;
  onSignIn: SignIn;
}

/** Chooses the screen by the address first, then by how people sign in here. */
export function SignInRouter({ authMode, registration, branding, onSignIn }: SignInRouterProps) {
  const [usesLocal, setUsesLocal] = useState(false);

  if (location.pathname === "/register")
    return <RegistrationScreen branding={branding} onSignIn={onSignIn} />;
  if (location.pathname === "/password-reset") return <PasswordResetScreen branding={branding} />;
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
  const onUseLocal = registration.localLoginEnabled ? () => setUsesLocal(true) : undefined;
  const screens: Record<AuthMode, ReactNode> = {
    development: <DevSignInScreen branding={branding} onSignIn={onSignIn} />,
    ldap: <LdapSignInScreen branding={branding} onSignIn={onSignIn} onUseLocal={onUseLocal} />,
    oidc: <SsoSignInScreen branding={branding} onUseLocal={onUseLocal} />,
  };
  return screens[authMode];
}
