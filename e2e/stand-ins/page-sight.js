// Lets a test send the page out of sight, as another tab in front of it would: `pageSight.leave()` and
// `pageSight.comeBack()`. Put it on the page before the client's own scripts.
(() => {
  let isSeen = true;
  const show = (seen) => {
    isSeen = seen;
    document.dispatchEvent(new Event("visibilitychange"));
  };
  Object.defineProperty(document, "visibilityState", { get: () => (isSeen ? "visible" : "hidden") });
  Object.defineProperty(document, "hidden", { get: () => !isSeen });
  document.hasFocus = () => isSeen;
  window.pageSight = { leave: () => show(false), comeBack: () => show(true) };
})();
