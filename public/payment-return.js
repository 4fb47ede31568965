// A gateway that allows no frame has a window of its own. It hands its answer to the app's window, and goes.
if (window.opener) {
  localStorage.setItem('payment-return', location.href)
  close()
}
