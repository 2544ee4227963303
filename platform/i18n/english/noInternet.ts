export const noInternet = {
  title: 'No Internet Connection',
  weakConnection: 'Weak connection detected',
  casualGamesDescription:
    'Game might start without you. In case you miss your turn, you can still win by making the right moves. T&C apply.',
  description: 'You’re not connected to internet. Check your internet connection or try again.',
  checkConnectivity: 'Check Your Internet Connectivity...',
  checkInternet: 'Please check you internet connection.',
  retry: 'Retry',
  tryAgain: 'Try Again',
  connectionBack: 'Internet connection is back',
};
