export const responsibleGaming = {
  setLimit: '',
  updateLimit: '',
  setTimeLimit: '',
  setYourDailyTimeLimit: '',
  clearLimit: '',
  okay: '',
  setAddCashLimit: '',
  dailyLimit: '',
  monthlyLimit: '',
  monthlyLessThanDailyError: '',
};
