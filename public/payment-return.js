// A gateway that allows no frame has a window of its own. It hands its answer to the app's window, and goes. Its opener
// isn't known here once the gateway has cut that link (COOP).
if (window === top) {
  localStorage.setItem('payment-return', location.href)
  close()
}
