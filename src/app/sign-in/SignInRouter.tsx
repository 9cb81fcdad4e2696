import { type ReactNode, useState } from "react";
import type { AuthMode, Branding, RegistrationFlags } from "../../contracts/site";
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
  onLogin: () => Promise<void>;
}

/** Chooses the screen by the address first, then by how people sign in here. */
export function SignInRouter({ authMode, registration, branding, onLogin }: SignInRouterProps) {
  const [usesLocal, setUsesLocal] = useState(false);

  if (location.pathname === "/register") return <RegistrationScreen branding={branding} onLogin={onLogin} />;
  if (location.pathname === "/password-reset") return <PasswordResetScreen branding={branding} />;
  if (usesLocal) {
    return (
      <LocalSignInScreen
        branding={branding}
        allowSignup={registration.localSignupEnabled}
        onBack={() => setUsesLocal(false)}
        onLogin={onLogin}
      />
    );
  }
  const onUseLocal = registration.localLoginEnabled ? () => setUsesLocal(true) : undefined;
  const screens: Record<AuthMode, ReactNode> = {
    development: <DevSignInScreen branding={branding} onLogin={onLogin} />,
    ldap: <LdapSignInScreen branding={branding} onLogin={onLogin} onUseLocal={onUseLocal} />,
    oidc: <SsoSignInScreen branding={branding} onUseLocal={onUseLocal} />,
  };
  return screens[authMode];
}
