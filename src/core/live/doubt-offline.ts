import { getMeta } from "../../api/site";

const intervalMs = 30_000;

/**
 * Some systems tell the browser that there is no network though there is one, as behind a VPN. Then nothing would be asked any
 * more, and no message would come: whoever gets an answer has a connection. Returns the end.
 */
export function startDoubtingOffline(): () => void {
  const believe = () => Reflect.deleteProperty(navigator, "onLine");
  const doubt = async () => {
    if (navigator.onLine) return;
    try {
      await getMeta();
      Object.defineProperty(navigator, "onLine", { configurable: true, value: true });
      dispatchEvent(new Event("online"));
    } catch {
      // The browser is right.
    }
  };
  void doubt();
  const timer = setInterval(() => void doubt(), intervalMs);
  addEventListener("offline", believe);
  return () => {
    clearInterval(timer);
    removeEventListener("offline", believe);
  };
}
